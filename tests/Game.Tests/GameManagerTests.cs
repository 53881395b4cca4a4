/*
 * Runs the game manager inside a simulated stage. One test switches to another land and converts a
 * screen point; the other sends a low-memory event and reads its effect in the asset's load state,
 * the log and the last report.
 */
using System.Numerics;
using Engine;
using Engine.Testing;
using Game.Tests.SaveData;
using Pelmor;
using Quillmere;

namespace Game.Tests;

public sealed class GameManagerTests
{
    [Test]
    public void Where_the_player_is_and_what_lies_under_his_finger()
    {
        using var stage = new Stage(width: 960, height: 540);
        GameManager game = GameManager.Instance;
        game.SwapLand(game.GetActivityModelList()[1].Name);

        Assert.That(game.GetCurrentLand(), Is.EqualTo(game.GetCurrentActivityModel().Name).And.Not.EqualTo(GameManager.MainLand));
        // The point keeps its x of 960, while y goes from 0 to -540, the height of the stage with
        // a minus sign.
        Assert.That(game.ScreenPosToUI(new Vector2(960, 0)), Is.EqualTo(new Vector2(960, -540)));
    }

    [Test]
    public void When_memory_runs_short_unused_files_go()
    {
        using var stage = new Stage();
        PlayerStage.Load();
        AssetRequest table = Pelmor.Assets.Instance.LoadAsset("Level.json.bytes", typeof(TextAsset));
        // A single unload need not be enough, so the request is given back until it counts as
        // unused. The later change to Unload then belongs to the event.
        while (!table.IsUnused)
            Pelmor.Assets.Instance.UnloadAsset(table);
        var warnings = new List<string>();
        Log.Written.Listen(line => warnings.Add(line.Text));

        stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.MemoryLow));
        stage.Run(1.5f);

        Assert.That(table.loadState, Is.EqualTo(LoadState.Unload));
        Assert.That(warnings, Has.Some.EqualTo("LowMemory!  ReceiveMemoryWarning").And.Some.Match(@"^memory before: \d+\.\d{3} MB, \d+\.\d{3} MB of it used; after"));
        Assert.That(Reports.Last("purchase_deubg"), Does.Match("\"low_memory_total\":\"[0-9.]+ MB\",\"low_memory_used\":\"[0-9.]+ MB\""));
    }
}
