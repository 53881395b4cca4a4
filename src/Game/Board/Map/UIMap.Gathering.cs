using Engine;

namespace Quillmere;

/// <content>Ripe fruit is gathered as ingredients for orders.</content>
public sealed partial class UIMap
{
    /// <summary>One after the other, so that one sees them go.</summary>
    internal void GatherAll(IReadOnlyList<UIPlant> ripe, float secondsBetween)
    {
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            foreach (UIPlant plant in ripe)
            {
                if (plant == null)
                    continue;
                plant.GoToLarder();
                yield return Wait.Seconds(secondsBetween);
            }
        }
    }
}
