using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Engine;
using Engine.Assets;
using Engine.Backends;
using Engine.Motion;
using Quillmere.Tables;

namespace Quillmere.Content.Check;

/// <summary>Has the engine read all animation controllers, and looks up the sounds that they play.</summary>
internal static partial class ControllerCheck
{
    private const string Sound = "PlaySoundEffect";

    public static void Run(Checkout checkout, IReadOnlySet<string> sounds, Mistakes mistakes)
    {
        using GameHost game = TemplateCheck.Open(checkout);
        foreach (string name in Controllers.Names)
        {
            try
            {
                World.Current.Service<Controllers>().Get(name);
                CheckSounds($"Controllers/{name}.xml", sounds, mistakes);
            }
            catch (ContentException error) when (Place().Match(error.Message) is { Success: true } place)
            {
                mistakes.Add($"content/{place.Groups[1].Value}", int.Parse(place.Groups[2].ValueSpan), int.Parse(place.Groups[3].ValueSpan), place.Groups[4].Value);
            }
        }
    }

    private static void CheckSounds(string file, IReadOnlySet<string> sounds, Mistakes mistakes)
    {
        foreach (XAttribute sound in ContentFiles.ReadXml(file).Descendants("Call").Where(call => call.Attribute("name")?.Value == Sound).Attributes("value"))
        {
            IXmlLineInfo place = sound;
            if (!sounds.Contains(sound.Value))
                mistakes.Add($"content/{file}", place.LineNumber, place.LinePosition, $"There is no sound \"{sound.Value}\"; near it: {NearNames.To(sound.Value, sounds)}");
        }
    }

    /// <summary>How the engine tells where a file is wrong.</summary>
    [GeneratedRegex(@"^(.*)\((\d+),(\d+)\): error: (.*)$", RegexOptions.Singleline)]
    private static partial Regex Place();
}
