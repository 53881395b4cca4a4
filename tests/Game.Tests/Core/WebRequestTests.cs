/*
 * Requests an address with half a surrogate pair, which passes IsSafe, and expects an ordinary
 * failure: an error text and status 0, without an exception.
 */
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Core;

public sealed class WebRequestTests
{
    [Test]
    public void AnAddressThatOnlyTheNetworkRefusesIsAFailureLikeAnyOther()
    {
        using var stage = new Stage();
        const string HalfALetter = "https://\ud800/";
        Assert.That(WebRequest.IsSafe(HalfALetter));

        var request = WebRequest.Get(HalfALetter);
        WebRequest.WaitForAll();

        Assert.That((request.Error.Length > 0, request.Status), Is.EqualTo((true, 0)));
    }
}
