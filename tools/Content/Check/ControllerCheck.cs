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

    /// <returns>For each controller that could be read, the length of the state that it starts with.</returns>
    public static Dictionary<string, float> Run(Checkout checkout, IReadOnlySet<string> sounds, Mistakes mistakes)
    {
        using GameHost game = TemplateCheck.Open(checkout);
        var seconds = new Dictionary<string, float>();
        foreach (string name in Controllers.Names)
        {
            try
            {
                seconds[name] = World.Current.Service<Controllers>().Get(name).Start?.Seconds ?? 0;
                CheckSounds($"Controllers/{name}.xml", sounds, mistakes);
            }
            catch (ContentException error) when (Place().Match(error.Message) is { Success: true } place)
            {
                mistakes.Add($"content/{place.Groups[1].Value}", int.Parse(place.Groups[2].ValueSpan), int.Parse(place.Groups[3].ValueSpan), place.Groups[4].Value);
            }
        }
        return seconds;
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
