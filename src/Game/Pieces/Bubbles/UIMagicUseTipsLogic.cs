using CorvellGame;

namespace Quillmere;

/// <summary>A question mark over a Wonder Globe: it tells what the globe is for.</summary>
public sealed class UIMagicUseTipsLogic : UIMagicUseTips
{
    public static UIMagicUseTipsLogic Create(UIPiece piece) => UIControl.Hover<UIMagicUseTipsLogic>(piece.Transform.Position);

    protected override void OnClick(string name)
    {
        OnClose();
        Windows.MagicBallPopUp().Open();
    }
}
