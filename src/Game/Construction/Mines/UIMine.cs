using Engine.Assets;

namespace Quillmere;

/// <summary>A mine: a worker opens it, the player digs in it, and when it is used up it is built anew.</summary>
public sealed class UIMine : UIConstruction
{
    public Mine Mine => (Mine)data;

    protected override int TableSeconds => PieceManager.Instance.GetPieceById($"{obid}{Math.Max(1, data.level)}")?.delay ?? 0;

    protected override float BubbleHeight => 216;

    protected override string RedWorkerReport => "mine";

    public override void UpdateView() => ShowPicture(data.level == 0 ? Sprites.Get($"{obid}_lock") : SpritesManager.Instance.GetSpriteById(obid));

    public override bool IsUseRedWorker() => !isUseRedWorking && data.level == 0;

    public override int GetNeedBuildingTime() => data.level == 0 && IsInReach && !IsUnderConstruction ? TableSeconds : 0;

    protected override void OnJobFinishing() => data.level = Math.Max(1, data.level);

    protected override void OnJobFinished() => UpdateView();
}
