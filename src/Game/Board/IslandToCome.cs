using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Stands for the board of the main island until it is built: the island can be seen and nothing moved.</summary>
public sealed class IslandToCome : Component
{
    protected override void OnFirstFrame()
    {
        Engine.Drawing.Camera.Main.Transform.Position = DataUser.Instance.GetGameCameraPos();
        Engine.Drawing.Camera.Main.Size = DataUser.Instance.GetGameCameraSize();
        Log.Warn("The board of the main island: not built yet (main island)");
        EventDefine.GAME_START.Send();
    }
}
