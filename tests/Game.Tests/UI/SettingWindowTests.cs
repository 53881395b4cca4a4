/*
 * Checks which buttons the settings window offers for a given support page. Each case writes the
 * settings file and the device id, loads the player and then makes the window, so that the window
 * finds both when it is built.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Engine.UI;
using Game.Tests.SaveData;
using Quillmere;

namespace Game.Tests.UI;

public sealed class SettingWindowTests
{
    [TestCase("", "LanguageBtn MusicBtn SoundBtn AutoCollectBtn", TestName = "a player with a mouse, in a game without a support page")]
    [TestCase("https://localhost/", "LanguageBtn MusicBtn SoundBtn AutoCollectBtn ContactBtn", TestName = "a support page brings its button")]
    public void WhatWouldDoNothingIsNotShown(string supportPage, string shown)
    {
        using var stage = new Stage();
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.json"), Json.Write(new Dictionary<string, string> { ["SupportPage"] = supportPage }));
        Preferences.Set(TAEvent.DeviceIdKey, "a short one");
        PlayerStage.Load(arrives: false);

        UISettingLogic window = UISettingLogic.Create();
        stage.Run(1);

        // Of the buttons found, these six names count and others are ignored. DragModeBtn stands
        // in no expected list, so its appearance would fail both cases.
        string[] rows = ["MusicBtn", "SoundBtn", "AutoCollectBtn", "DragModeBtn", "LanguageBtn", "ContactBtn"];
        Assert.That(window.Host.GetAll<Button>().Select(button => button.Name).Intersect(rows), Is.EquivalentTo(shown.Split(' ')));
        Assert.That(stage.Text("UserId"), Does.Contain("a short one"));
    }
}
