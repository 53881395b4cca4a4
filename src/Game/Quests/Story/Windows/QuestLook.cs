using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>The picture and the words by which a quest is known in every window.</summary>
public static class QuestLook
{
    /// <summary>The piece that it asks for, a character's portrait, or else its own icon.</summary>
    public static Sprite? Picture(this Quest quest) => SpritesManager.Instance.GetSpriteById(quest.pieceObid switch
    {
        null or "" => quest.descIcon,
        var obid when PieceGrammar.GetPieceInfo(obid).pieceType is Define.PieceType.CHARACTER => $"{obid}_Icon",
        var obid => obid,
    });

    /// <summary>For a task of the day or of the week, whose "piece" may be a currency or a pattern: its own icon comes first.</summary>
    public static Sprite? TaskPicture(this Quest task) => SpritesManager.Instance.GetSpriteById(task is { descIcon: "", pieceObid: { } obid } ? obid : task.descIcon);

    public static string Title(this Quest quest) => Texts.Get(quest.descTitle);

    /// <summary>What is to do, with the goal of the player's record in it, or the special that is asked for.</summary>
    public static string Text(this Quest quest, int targetValue) => Texts.Get(quest.descMessage, quest.SpecialName() ?? Texts.Number(targetValue));

    /// <summary>The name of the special that the season's quest asks for, which is shown in place of a count. Null for all other quests.</summary>
    public static string? SpecialName(this Quest quest) =>
        quest.pieceObid is { Length: > 0 } obid && PieceGrammar.GetPieceInfo(obid).pieceType is Define.PieceType.SN ? Texts.Get($"piece.name.{obid}") : null;
}
