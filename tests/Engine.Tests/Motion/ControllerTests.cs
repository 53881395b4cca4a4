/*
 * Loads the controllers listed in Controllers.Names one after another and requires states in them,
 * giving the name when one fails.
 */
using Engine.Motion;

namespace Engine.Tests.Motion;

public sealed class ControllerTests : StageTests
{
    [Test]
    public void All_controllers_of_the_game_can_be_read()
    {
        Assert.That(Controllers.Names, Is.Not.Empty);
        foreach (string name in Controllers.Names)
            Assert.That(World.Current.Service<Controllers>().Get(name).States, Is.Not.Empty, name);
    }
}
