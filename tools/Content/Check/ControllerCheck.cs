using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Backends;
using Engine.Motion;
using Quillmere.Tables;

namespace Quillmere.Content.Check;

/// <summary>Has the engine read all animation controllers, and looks up the sounds that they play and the messages that they send.</summary>
internal static partial class ControllerCheck
{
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
                string file = $"Controllers/{name}.xml";
                XElement controller = ContentFiles.ReadXml(file);
                CheckCalls(file, controller, nameof(UIAnimationHelper.PlaySoundEffect), "sound", sounds, mistakes);
                CheckCalls(file, controller, nameof(UIAnimationHelper.SendMessage), "message without values", PlainMessages.Names, mistakes);
            }
            catch (ContentException error) when (Place().Match(error.Message) is { Success: true } place)
            {
                mistakes.Add($"content/{place.Groups[1].Value}", int.Parse(place.Groups[2].ValueSpan), int.Parse(place.Groups[3].ValueSpan), place.Groups[4].Value);
            }
        }
        return seconds;
    }

    private static void CheckCalls(string file, XElement controller, string name, string what, IReadOnlySet<string> known, Mistakes mistakes)
    {
        foreach (XAttribute value in controller.Descendants("Call").Where(call => call.Attribute("name")?.Value == name).Attributes("value"))
        {
            IXmlLineInfo place = value;
            if (!known.Contains(value.Value))
                mistakes.Add($"content/{file}", place.LineNumber, place.LinePosition, $"There is no {what} \"{value.Value}\"; near it: {NearNames.To(value.Value, known)}");
        }
    }

    /// <summary>How the engine tells where a file is wrong.</summary>
    [GeneratedRegex(@"^(.*)\((\d+),(\d+)\): error: (.*)$", RegexOptions.Singleline)]
    private static partial Regex Place();
}
