using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>A bubble over a special that is out of season. It offers tokens for it, on its button and on its frame alike.</summary>
public sealed class UITradeTipsLogic : UITradeTips
{
    /// <summary>A trade brings this part of what the special is worth.</summary>
    private const int Divisor = 3;

    private Func<bool> _cb = () => false;
    private Vector2 _start;
    private int _token;

    /// <param name="special">What is traded.</param>
    /// <param name="pos">Its place on the board.</param>
    /// <param name="cb">Takes it off the board; false: it stays, and nothing is paid.</param>
    public static UITradeTipsLogic Create(UISpecial special, Vector2 pos, Func<bool> cb)
    {
        UITradeTipsLogic bubble = UIControl.Hover<UITradeTipsLogic>(pos);
        (bubble._cb, bubble._start, bubble._token) = (cb, special.Figure?.Center ?? pos, TokensFor(SeasonManager.Instance.GetWorth(special.obid)));
        return bubble;
    }

    /// <summary>What is worth too little to be divided still brings one.</summary>
    public static int TokensFor(int worth) => Math.Abs(worth) < Divisor ? 1 : worth / Divisor;

    protected override void OnCreate() => m_Num.Text = $"{_token}";

    protected override void OnClick(string name)
    {
        OnClose();
        if (_cb() && _token > 0)
            GameManager.Instance.PlaySeasonTokenAnimate(_start, _token);
    }
}
