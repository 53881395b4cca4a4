using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using CorvellSDK;
using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellGame;

/// <summary>Small things that the whole game shares: what time it is, how long something takes in words, and the like.</summary>
public static partial class Utils
{
    /// <summary>The value of this very name, else <paramref name="defaultValue"/>. A number is no name.</summary>
    public static T ToEnum<T>(string? value, T defaultValue)
        where T : struct, Enum =>
        EnumNames<T>.Values.GetValueOrDefault(value ?? "", defaultValue);

    /// <summary>The value with this number, else <paramref name="defaultValue"/>.</summary>
    public static T ToEnum<T>(int value, T defaultValue)
        where T : struct, Enum =>
        Enum.GetValues<T>().Cast<T?>().FirstOrDefault(known => Convert.ToInt64(known, CultureInfo.InvariantCulture) == value) ?? defaultValue;

    /// <summary>The whole number in a text, blanks around it or not, else <paramref name="defVal"/>.</summary>
    public static int ParserInt(string? text, int defVal) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : defVal;

    /// <summary>The number in a text, with a point in every language, else <paramref name="defVal"/>.</summary>
    public static float ParserFloat(string? text, float defVal) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : defVal;

    /// <summary>Rounds up to a multiple of <paramref name="factor"/>.</summary>
    public static int CeilNumber(float num, int factor) => factor * (int)MathF.Ceiling(num / factor);

    /// <summary>Stops at the largest number, where a plain sum would wrap round.</summary>
    public static int CappedSum(int a, int b) => int.CreateSaturating((long)a + b);

    public static string JoinToString<T>(IEnumerable<T> l, string c) => string.Join(c, l);

    /// <summary>What stands between the commas; null for an empty text.</summary>
    public static string[]? SplitStr(string? str) => string.IsNullOrEmpty(str) ? null : str.Split(',');

    /// <inheritdoc cref="AdConfig.ParserParams"/>
    public static AdOptions ParseUmengParam(string? paramStr) => AdConfig.ParserParams(paramStr);

    /// <inheritdoc cref="CorvellUtils.Md5Sum"/>
    public static string Md5Sum(string strToEncrypt) => CorvellUtils.Md5Sum(strToEncrypt);

    /// <summary>Also notices the end of an object of the engine.</summary>
    public static bool IsNull([NotNullWhen(false)] object? obj) => obj.IsNullOrDestroyed();

    /// <summary>A new array without one element.</summary>
    public static T[] RemoveAt<T>(T[] arr, int index) => [.. arr[..index], .. arr[(index + 1)..]];

    /// <summary>From 0 on, below <paramref name="max"/>.</summary>
    public static int GetRandomInt(int max) => App.Random.Next(max);

    /// <summary>They are less than about 0.03 apart.</summary>
    public static bool IsVeryClose(Vector2 vec1, Vector2 vec2) => Vector2.DistanceSquared(vec1, vec2) < 0.001f;

    /// <summary>A copy that shares nothing with the record.</summary>
    public static T DeepCopy<T>(T obj)
        where T : notnull => Json.Read<T>(Json.Write(obj));

    /// <summary>A random direction of length 1.</summary>
    public static Vector2 onUnitCircle()
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(RandomUtils.Random(0, 360)));
        return new Vector2(cos, sin);
    }

    /// <summary>Calls <paramref name="cb"/> after so many game seconds, even if the caller is destroyed. Components use their own After.</summary>
    public static void WaitFor(float time, Action cb) => Routine.Run(DoWaitFor(time, cb));

    public static IEnumerator<Wait> DoWaitFor(float time, Action cb)
    {
        yield return Wait.Seconds(time);
        cb();
    }

    public static IEnumerator<Wait> DoWaitForOneFrame(Action cb) => DoWaitForFrame(1, cb);

    /// <summary>Calls at once if there is no frame to wait for.</summary>
    public static IEnumerator<Wait> DoWaitForFrame(int count, Action cb)
    {
        if (count > 0)
            yield return Wait.Frames(count);
        cb();
    }

    /// <summary>Logs a step of the start. Silent once a scene is loaded, unless the scene's anchor switches it on.</summary>
    public static void DebugLog(EventDefine.DebugType type, string info) => DebugLog($"[debug:{type}] {info}");

    /// <inheritdoc cref="DebugLog(EventDefine.DebugType, string)"/>
    public static void DebugLog(string info)
    {
        if (UIControl.instance is not { noLog: true })
            Log.Info($"[CorvellGame] {info}");
    }

    /// <summary>Since 1970, by the computer's clock and not the game's.</summary>
    public static double GetMilliseconds() => (Computer.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>The first IPv4 address of this computer's own name. It may wait for the network.</summary>
    public static string GetLocalIPAddress()
    {
        try
        {
            return (Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork).FirstOrDefault() ?? IPAddress.Any).ToString();
        }
        catch (SocketException)
        {
            return IPAddress.Any.ToString();
        }
    }

    private static class EnumNames<T>
        where T : struct, Enum
    {
        public static Dictionary<string, T> Values { get; } = Enum.GetNames<T>().ToDictionary(name => name, Enum.Parse<T>, StringComparer.Ordinal);
    }
}
