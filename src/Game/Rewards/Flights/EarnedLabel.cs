using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Tells what a merge or a cut has just paid.</summary>
public sealed class EarnedLabel : Component
{
    public required Label AmountText { get; init; }

    public void Show(string icon, int amount) => AmountText.Text = $"+  <sprite name={icon}> {amount}";
}
