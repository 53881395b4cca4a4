namespace Quillmere;

/// <summary>A piece of an event island with a light of its own, which is on only while the player can reach it.</summary>
public abstract class GlowingPiece : Piece
{
    public override void Init()
    {
        base.Init();
        ShowLightEffect(IsInReach);
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowLightEffect(IsInReach);
    }

    protected abstract void ShowLightEffect(bool isInReach);
}
