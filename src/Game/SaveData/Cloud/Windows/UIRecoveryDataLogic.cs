using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Invites a new player to sign in, if he has an island elsewhere. It stays beside the game until he has, or has played on.</summary>
public sealed class UIRecoveryDataLogic : UIRecoveryData
{
    public override bool IsOnlyWords => true;

    public static UIRecoveryDataLogic Create() => CreateUI<UIRecoveryDataLogic>(CoreUILayer.Guide);

    protected override void OnCreate() => m_Text.FontSize = Texts.Language switch
    {
        "German" => 29,
        "French" => 30,
        _ => m_Text.FontSize,
    };

    protected override void OnClick(string name) => FacebookManager.Instance.Login(FacebookManager.FromRecovery);
}
