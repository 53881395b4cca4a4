using Engine;

namespace Quillmere;

/// <summary>What both cards of the shop have in common. They are reused, so showing one sets all of its parts and clears its clicks.</summary>
public abstract class ShopCard : UIRow
{
    /// <summary>Runs for the little "i".</summary>
    private Action? _explain;

    /// <summary>A card that is not dealt yet is not seen, but keeps its place among the others.</summary>
    public bool IsDealt
    {
        get => Face.Active;
        set => Face.Active = value;
    }

    protected abstract Component Face { get; }

    protected abstract Component InfoButton { get; }

    /// <summary>Shows the little "i", which does this; null hides it.</summary>
    public void ShowInfo(Action? explain)
    {
        _explain = explain;
        InfoButton.Active = explain is not null;
    }

    protected sealed override void OnClick(string name) => (name == InfoButton.Name ? _explain : Clicked)?.Invoke();
}
