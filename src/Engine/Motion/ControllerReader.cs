/*
 * Turns one XML file of the content into a Controller with its states, tracks, calls and changes.
 * Read checks the element names, builds each state through ReadState and only then checks the
 * names by which states refer to each other. ReadTrack, ReadCall and ReadChange get their numbers
 * through Value, which ties a parser's FormatException to the attribute it came from. Reading
 * stops at the first error, so no half-read Controller comes out.
 */
using System.Xml.Linq;
using Engine.Assets;
using Engine.Drawing;

namespace Engine.Motion;

/// <summary>Reads one controller file. Whatever is wrong in it is an error with its line.</summary>
/// <param name="file">From the content folder on.</param>
internal sealed class ControllerReader(string file)
{
    /// <summary>
    /// Slack in seconds when a time is compared with the length of a state: at 1 second, a key at
    /// 1.00005 still lies inside and one at 0.99995 still counts as the end.
    /// </summary>
    private const float Tolerance = 1e-4f;

    /// <summary>
    /// Each TrackKind is an element name too, so a new kind is let through here at once, but
    /// ReadNumbers rejects its keys until it has a case there.
    /// </summary>
    private static readonly string[] StateParts = [.. Enum.GetNames<TrackKind>(), "Call", "When"];

    public Controller Read(string name)
    {
        XElement root = ContentFiles.ReadXml(file);
        Known(root, "Controller");
        Attributes(root, "start");
        foreach (XElement element in root.Elements())
            Known(element, "State");

        var states = new Dictionary<string, ClipState>();
        foreach (XElement element in root.Elements())
        {
            ClipState state = ReadState(element);
            if (!states.TryAdd(state.Name, state))
                throw new ContentException(file, element, $"there are two states \"{state.Name}\"");
        }

        // A second pass, because "then" and "go" may name a state that stands further down in the
        // file.
        foreach (XElement element in root.Elements())
        {
            MustBeStates(element.Attribute("then"));
            foreach (XElement when in element.Elements("When"))
                MustBeStates(when.Attribute("go"));
        }
        MustBeStates(root.Attribute("start"));
        return new Controller(name, root.Attribute("start") is { } start ? states[start.Value] : null, states);

        void MustBeStates(XAttribute? names)
        {
            foreach (string state in Words(names?.Value ?? ""))
            {
                if (!states.ContainsKey(state))
                    throw new ContentException(file, names!, $"there is no state \"{state}\"; near it: {NearNames.To(state, states.Keys)}"); // It has a word, so it is there.
            }
        }
    }

    /// <summary>
    /// Splits at white space; an empty text gives no words, so a missing "then" or "start" passes
    /// the check and means none.
    /// </summary>
    private static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    private ClipState ReadState(XElement element)
    {
        Attributes(element, "name", "seconds", "loop", "then", "speed");
        foreach (XElement part in element.Elements())
            Known(part, StateParts);

        bool isLoop = Value(element, "loop", ReadSwitch, false);
        float seconds = Value(element, "seconds", Curve.Number, 0);
        if (isLoop && seconds <= 0)
            throw new ContentException(file, element, "a state that repeats needs its length in seconds");
        // Whatever is neither Call nor When is a track, which holds because the names were checked
        // above. OrderBy is stable, so calls at the same time keep their order in the file.
        return new ClipState(Text(element, "name"), seconds)
        {
            IsLoop = isLoop,
            Then = Words(Value(element, "then", text => text, "")),
            SpeedParameter = Value(element, "speed", text => text, ""),
            Tracks = [.. element.Elements().Where(part => part.Name.LocalName is not ("Call" or "When")).Select(part => ReadTrack(part, seconds, isLoop))],
            Calls = [.. element.Elements("Call").Select(part => ReadCall(part, seconds)).OrderBy(call => call.At)],
            Changes = [.. element.Elements("When").Select(ReadChange)],
        };
    }

    private ClipCall ReadCall(XElement element, float seconds)
    {
        Attributes(element, "at", "name", "value");
        float at = Value(element, "at", Curve.Number, 0);
        MustLieInside(element.Attribute("at"), at, seconds);
        return new ClipCall(at, Text(element, "name"), Value(element, "value", text => text, ""));
    }

    private Change ReadChange(XElement element)
    {
        Attributes(element, "parameter", "is", "go");
        return new Change(Text(element, "parameter"), Value(element, "is", Curve.Number, 1), Text(element, "go"));
    }

    private Track ReadTrack(XElement element, float seconds, bool isLoop)
    {
        Attributes(element, "of", "keys", "ease");
        TrackKind kind = Enum.Parse<TrackKind>(element.Name.LocalName);
        // Called only for its error when "keys" is missing. The empty list below is therefore
        // never used, and as Curve.Keys throws when it finds no key, there is a last one.
        Text(element, "keys");
        List<(float Time, float[] Numbers)> keys = Value(element, "keys", text => ReadKeys(kind, text), []);
        // The times must rise, so checking the last key covers them all.
        MustLieInside(element.Attribute("keys"), keys[^1].Time, seconds);

        // A switch has nothing between on and off.
        Ease? ease = kind == TrackKind.Active ? static _ => 0 : Value<Ease?>(element, "ease", Eases.Named, null);
        // Without an ease, "0:0 2:360" in a loop of 2 seconds gets the slope 180 at both ends, so
        // a turn runs evenly through the seam; as no circle it would set off at 360 and come to
        // rest in every round.
        bool isCircle = isLoop && keys.Count > 1 && keys[0].Time == 0 && keys[^1].Time >= seconds - Tolerance;
        // ReadNumbers fixes how many numbers a kind has, a single Scale being doubled, so the
        // first key tells how many curves are needed.
        var channels = new Curve[keys[0].Numbers.Length];
        for (int i = 0; i < channels.Length; i++)
            channels[i] = new Curve([.. keys.Select(key => (key.Time, key.Numbers[i]))], isCircle, ease);
        return new Track(kind, Value(element, "of", text => text, ""), channels);
    }

    /// <summary>
    /// The list is filled here and not lazily, so that a FormatException from a key is still thrown
    /// inside the try of Value.
    /// </summary>
    private static List<(float Time, float[] Numbers)> ReadKeys(TrackKind kind, string text) =>
        [.. Curve.Keys(text).Select(key => (key.Time, ReadNumbers(kind, key.Value)))];

    private static float[] ReadNumbers(TrackKind kind, string text)
    {
        switch (kind)
        {
            case TrackKind.Color:
                var color = Color.Parse(text);
                return [color.R, color.G, color.B, color.A];
            case TrackKind.Active:
                return [ReadSwitch(text) ? 1 : 0];
        }
        float[] numbers = [.. text.Split(',').Select(Curve.Number)];
        return (kind, numbers.Length) switch
        {
            (TrackKind.Scale, 1) => [numbers[0], numbers[0]],
            (TrackKind.Move or TrackKind.Scale, 2) or (TrackKind.Turn or TrackKind.Alpha or TrackKind.Fill, 1) or (TrackKind.Values, 4) => numbers,
            (TrackKind.Values, _) => throw new FormatException($"\"{text}\" needs four numbers"),
            (TrackKind.Move, _) => throw new FormatException($"\"{text}\" is no place; write x,y"),
            _ => throw new FormatException($"\"{text}\" has too many numbers"),
        };
    }

    private static bool ReadSwitch(string text) =>
        bool.TryParse(text, out bool isOn) ? isOn : throw new FormatException($"\"{text}\" is neither true nor false");

    private void MustLieInside(XAttribute? attribute, float time, float seconds)
    {
        if (attribute is not null && time > seconds + Tolerance)
            throw new ContentException(file, attribute, FormattableString.Invariant($"the state is over after {seconds} seconds, before {time}"));
    }

    private void Known(XElement element, params string[] names)
    {
        string name = element.Name.LocalName;
        if (!names.Contains(name))
            throw new ContentException(file, element, $"here stands no {name}; near it: {NearNames.To(name, names)}");
    }

    private void Attributes(XElement element, params string[] names)
    {
        foreach (XAttribute attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName;
            if (!names.Contains(name))
                throw new ContentException(file, attribute, $"{element.Name.LocalName} has no \"{name}\"; near it: {NearNames.To(name, names)}");
        }
    }

    /// <summary>An attribute that must be there.</summary>
    private string Text(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new ContentException(file, element, $"{element.Name.LocalName} needs \"{attribute}\"");

    /// <summary>
    /// The parser runs only if the attribute is there; the default is returned unchecked. Only a
    /// FormatException is given its place in the file and other exceptions pass through, so a
    /// parser must report bad text by that type.
    /// </summary>
    private T Value<T>(XElement element, string attribute, Func<string, T> parse, T otherwise)
    {
        if (element.Attribute(attribute) is not { } found)
            return otherwise;
        try
        {
            return parse(found.Value);
        }
        catch (FormatException error)
        {
            throw new ContentException(file, found, error.Message);
        }
    }
}
