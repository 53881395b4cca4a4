using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>The marks on specials that would pay tokens, and the token sprites that they leave.</content>
public sealed partial class SeasonManager
{
    /// <summary>The number of the first token sprite that a player ever gets.</summary>
    private const int FirstSprite = 1;

    public TokenSprites rushActivitySpriteList => field ??= new TokenSprites("effects_Season_Crown", Record, RemoveActivitySprite);

    /// <summary>Specials that were finished while the game was closed, and wait for the schedule to say whether they pay.</summary>
    private List<int> buildingIndexList { get; } = [];

    /// <summary>Leaves a token sprite over a special, if the season pays for it. The first one ever also brings the badge of the first cell.</summary>
    /// <param name="obid">What it pays for.</param>
    /// <param name="pos">On the board.</param>
    /// <param name="isShown">False: it is only saved, and seen from the next <see cref="ShowSprites"/> on.</param>
    public void CreateSeasonActivitySprite(string obid, Vector2 pos, bool isShown = true)
    {
        if (!IsActiveSeason() || GetRushRewardData(obid) is null)
            return;
        Record.CreateActivitySprite(obid, pos.X, pos.Y + TokenSprites.Height, 0);
        if (isShown)
            ShowSprites();
        if (Record.GetIsShowActivityTutorial())
            return;
        Record.SetIsShowActivityTutorial(true);
        EventDefine.FOG_CLEARED.Send("Mist 1");
    }

    /// <summary>A token sprite was tapped: its record goes and its tokens come in this frame.</summary>
    /// <param name="obid">What it pays for.</param>
    /// <param name="spriteIndex">Its number.</param>
    /// <param name="startPos">Its place on the board.</param>
    public void RemoveActivitySprite(string obid, int spriteIndex, Vector2 startPos)
    {
        if (Record.RemoveActivitySprite(spriteIndex) && GetToken(obid) is > 0 and int amount)
            GameManager.Instance.PlaySeasonTokenAnimate(startPos, amount);
    }

    /// <summary>A special is about to finish because its time ran out unseen.</summary>
    public void AddBuildingIndex(int objectIndex)
    {
        // Once the schedule is known, finishing leaves the sprite by itself.
        if (eventConfigList is null)
            buildingIndexList.Add(objectIndex);
    }

    /// <summary>Puts the running season onto a board that has been built.</summary>
    public void RefreshRushActivitySpriteList()
    {
        if (eventConfigList is null)
            return;
        UIMap? board = UIMap.Current;
        if (Record.DataProcess() && board != null)
        {
            foreach (UISpecial finished in buildingIndexList.Select(board.GetPieceByObjectIndex).OfType<UISpecial>())
                finished.CreateSunTokenSprite();
        }
        buildingIndexList.Clear();
    }

    /// <summary>While a season runs, each record gets its sprite; those that are there stay.</summary>
    internal void ShowSprites()
    {
        if (UIMap.Current == null || !isStartEvent || !Record.HasSeason)
            return;
        foreach (ActivitySpriteData record in Record.GetActivitySpriteList())
        {
            UIActivitySprite sprite = rushActivitySpriteList.Show(record);
            if (record.spriteIndex == FirstSprite)
                sprite.ShowArrow(-1);
        }
    }

    /// <summary>Shows the sprites, and lets each special show or hide its mark.</summary>
    internal void UpdateBoard()
    {
        ShowSprites();
        UIMap? board = UIMap.Current;
        if (board != null)
            board.GetAllSpecialPieces().ForEach(special => special.ShowStarEffect());
    }
}
