using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>A question mark over a Wonder Globe: it tells what the globe is for.</summary>
public sealed class UIMagicUseTipsLogic : UIMagicUseTips
{
    private const float Height = 68;

    public static UIMagicUseTipsLogic Create(UIPiece piece)
    {
        UIMagicUseTipsLogic bubble = UIControl.Hover<UIMagicUseTipsLogic>("Prefabs/UI/UIMagicUseTips", piece.Transform.Position + new Vector2(0, Height));
        return bubble;
    }

    protected override void OnClick(string name)
    {
        OnClose();
        Windows.MagicBallPopUp().Open();
    }
}
