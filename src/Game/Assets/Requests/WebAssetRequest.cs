using System.Text;
using Engine.Assets;

namespace Pelmor;

/// <summary>A single picture, sound, text or file from a server.</summary>
public sealed class WebAssetRequest : AssetRequest
{
    private WebTransfer? _www;
    private bool _isDecoding;

    public override float progress => isDone ? 1 : _www?.Progress ?? 0;

    /// <summary>What was fetched, if the caller expects a <see cref="TextAsset"/>.</summary>
    public string text { get; private set; } = "";

    /// <summary>What was fetched, if the caller expects neither a text nor a <see cref="Sprite"/> or a <see cref="Sound"/>, which are the asset.</summary>
    public byte[] bytes { get; private set; } = [];

    internal override void Load()
    {
        _www = new WebTransfer(url);
        Enter(LoadState.Loading);
    }

    internal override bool Update()
    {
        if (loadState is LoadState.Loading && !_isDecoding && _www is { IsDone: true })
        {
            error = _www.Error;
            Take(_www.Bytes ?? []);
        }
        return base.Update();
    }

    internal override void Unload()
    {
        _www?.Cancel();
        _www = null;
        text = "";
        bytes = [];
        Destroy(asset);
        base.Unload();
    }

    private static void Destroy(object? asset)
    {
        if (asset is Sprite picture)
            Sprites.Destroy(picture);
        else if (asset is Sound sound)
            sound.Destroy();
    }

    private void Take(byte[] file)
    {
        if (error.Length == 0 && (assetType == typeof(Sprite) || assetType == typeof(Sound)))
        {
            _isDecoding = true;
            if (assetType == typeof(Sprite))
                Sprites.FromBytes(Path.GetFileName(url), file, Finish);
            else
                Sound.FromBytes(file, Finish);
            return;
        }
        if (assetType == typeof(TextAsset))
            text = Encoding.UTF8.GetString(file);
        else
            bytes = file;
        Enter(LoadState.Loaded);
    }

    private void Finish(object? made)
    {
        // It may have been unloaded meanwhile.
        if (isDone)
        {
            Destroy(made);
            return;
        }
        asset = made;
        if (made is null)
            error = "It holds neither a picture nor a sound that the game can use.";
        Enter(LoadState.Loaded);
    }
}
