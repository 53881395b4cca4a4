using System.Text.RegularExpressions;
using Engine.Assets;
using Game.Tests.Boot;
using Pelmor;
using Quillmere.Demos;
using Quillmere.Tables;

namespace Game.Tests.Assets;

/// <summary>Offers the game's own tables with another price for skipping a wait.</summary>
internal sealed class UpdateServer : IDisposable
{
    public const string Tables = "tables.bundle";

    private const string Constant = "HourBasePrice";

    /// <summary>The price that the game knows.</summary>
    public static int Price => int.Parse(GameTables.Constants.Rows().First(row => row.Key == Constant).Value);

    public ConfigServer Server { get; } = new();

    /// <summary>What is offered next.</summary>
    public CopiedContent Content { get; } = new();

    private static string Folder => Pelmor.Assets.Instance.platform + "/";

    public static string PathOf(string file) => Folder + file;

    /// <summary>Tells the running game where this server is.</summary>
    public void Connect() => Pelmor.Assets.Instance.downloadURL = Server.Address;

    /// <param name="version">Of the tables.</param>
    /// <param name="price">In them.</param>
    /// <param name="change">Spoils the manifest.</param>
    public void Offer(string version, int price, Action<Versions>? change = null)
    {
        Content.Change("Constants", text => Regex.Replace(text, $"(\"{Constant}\",\"Value\":\")\\d+", "${1}" + price));
        Versions packed = Json.Read<Versions>(File.ReadAllText(Content.Manifest));
        var offered = new Versions { ver = version, dirs = packed.dirs, assets = packed.assets };
        foreach (BundleRef bundle in packed.bundles)
        {
            byte[] file = File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(Content.Manifest) ?? "", bundle.name));
            Server.Bytes[Folder + bundle.name] = file;
            // As if each of them had changed.
            offered.bundles.Add(new BundleRef { name = bundle.name, len = file.Length, crc = Utility.GetCRC32Hash(file), id = bundle.id });
        }
        change?.Invoke(offered);
        Server.Files[Folder + Pelmor.Assets.Versions] = Json.Write(offered);
    }

    public void Dispose()
    {
        Server.Dispose();
        Content.Dispose();
    }
}
