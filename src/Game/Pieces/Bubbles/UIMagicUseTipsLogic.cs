using CorvellGame;

namespace Quillmere;

/// <summary>A question mark over a magic ball: it tells what the ball is for.</summary>
public sealed class UIMagicUseTipsLogic : UIMagicUseTips
{
    public static UIMagicUseTipsLogic Create(UIPiece piece) => UIControl.Hover<UIMagicUseTipsLogic>(piece.Transform.Position);

    protected override void OnClick(string name)
    {
        OnClose();
        Windows.MagicBallPopUp().Open();
    }
}
