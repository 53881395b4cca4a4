/*
 * Checks how requested scenes are found, loaded, and released again. A player is set up first,
 * then scenes are requested and the stage runs until they arrive or fail. The results are read
 * from the request, from the active scene and from what the asset manager still holds.
 */
using System.Diagnostics;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Boot;
using Game.Tests.SaveData;
using Pelmor;

namespace Game.Tests.Assets;

/// <summary>The game has one scene, which needs a player; paths in other folders stand for other scenes.</summary>
public sealed class SceneRequestTests
{
    private const string Bundle = "scenes.bundle";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private Stage _stage = null!;

    private static Pelmor.Assets Assets => Pelmor.Assets.Instance;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void A_scene_takes_those_beside_it_along()
    {
        // The player is loaded without arriving in the scene, so that the requests below are what
        // brings it up.
        PlayerStage.Load(arrives: false);
        List<string> gone = [];
        Assets.onAssetUnloaded = gone.Add;
        Assets.LoadSceneAsync(R.GetScene("Meadow/MainScene"), additive: false);
        _stage.Run(0.1f);
        SceneAssetRequest tent = Assets.LoadSceneAsync(R.GetScene("Tent/MainScene"), additive: true);
        // No frame has run since the request, so it stands at its early progress. The active scene
        // is Meadow's, as the name leaves out the folder.
        Assert.That((Scenes.Active, tent.progress), Is.EqualTo(("MainScene", 0.3f)));

        Assets.LoadSceneAsync(R.GetScene("Shore/MainScene"), additive: false);
        _stage.Run(0.1f);

        // Replacing the main scene must release Meadow and also Tent, which was added beside it,
        // but not the newcomer.
        Assert.That(gone, Is.SupersetOf(["Meadow/MainScene.xml", "Tent/MainScene.xml"]).And.Not.Contain("Shore/MainScene.xml"));
    }

    [TestCase("MainScene", true, "")]
    [TestCase("MainScene", false, "unable to load assetBundle")]
    [TestCase("Nowhere", true, "There is no scene")]
    public void A_scene_is_found_below_a_search_path_and_waits_for_its_bundle(string scene, bool hasBundle, string error)
    {
        // The manifest is changed below, so the test works on a copy of the content.
        using var content = new CopiedContent();
        var manifest = Json.Read<Versions>(File.ReadAllText(content.Manifest));
        // Both numbers are positions of entries that are appended only afterwards, so they must be
        // taken before the lists grow. With three folders, the new one gets position 3.
        manifest.assets.Add(new AssetRef { name = R.GetScene(scene), dir = manifest.dirs.Count, bundle = manifest.bundles.Count });
        manifest.dirs.Add("Scenes");
        manifest.bundles.Add(new BundleRef { name = Bundle });
        File.WriteAllText(content.Manifest, Json.Write(manifest));
        content.Use();
        // An empty bundle will do: the request depends on the file being loadable, not on anything
        // in it.
        if (hasBundle)
            File.WriteAllBytes(Assets.basePath + Bundle, AssetBundle.Write([]));
        Assets.searchPaths.Add("Scenes");
        PlayerStage.Load(arrives: false);

        SceneAssetRequest request = Assets.LoadSceneAsync(R.GetScene(scene), additive: false);
        Assert.That((request.url, request.progress), Is.EqualTo(($"Scenes/{scene}.xml", 0f)));
        for (var watch = Stopwatch.StartNew(); !request.isDone && watch.Elapsed < Patience; Thread.Yield())
            _stage.Frame();
        // One more frame lets the effects of completion take place before they are checked.
        _stage.Frame();

        bool hasFailed = error.Length > 0;
        Assert.That(request.error, hasFailed ? Does.StartWith(error) : Is.Empty);
        Assert.That((Scenes.Active, request.refCount), Is.EqualTo(hasFailed ? ("", 0) : (scene, 1)));
        // A failed request must also let go of its bundle, even where the bundle itself was loaded
        // and only the scene was missing.
        Assert.That(Assets.DumpAssets(), hasFailed ? Does.Not.Contain(Bundle) : Does.Contain(Bundle));
    }
}
