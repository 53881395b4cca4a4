using System.Text;

namespace Pelmor;

/// <summary>A single text or file from a server.</summary>
public sealed class WebAssetRequest : AssetRequest
{
    private WebTransfer? _www;

    public override float progress => isDone ? 1 : _www?.Progress ?? 0;

    /// <summary>What was fetched, if the caller expects a <see cref="TextAsset"/>.</summary>
    public string text { get; private set; } = "";

    /// <summary>What was fetched, if the caller expects anything else.</summary>
    public byte[] bytes { get; private set; } = [];

    internal override void Load()
    {
        _www = new WebTransfer(url);
        Enter(LoadState.Loading);
    }

    internal override bool Update()
    {
        if (loadState is LoadState.Loading && _www is { IsDone: true })
        {
            error = _www.Error;
            if (assetType == typeof(TextAsset))
                text = Encoding.UTF8.GetString(_www.Bytes ?? []);
            else
                bytes = _www.Bytes ?? [];
            Enter(LoadState.Loaded);
        }
        return base.Update();
    }

    internal override void Unload()
    {
        _www?.Dispose();
        _www = null;
        text = "";
        bytes = [];
        base.Unload();
    }
}
