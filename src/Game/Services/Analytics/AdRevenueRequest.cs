/*
 * Reports one ad's revenue to a server in a single POST. SendAdValueToPartner is a coroutine: it
 * waits for the local address, fills the nested records declared below it, turns them into JSON
 * and waits for the answer, which decides only what is logged. The caller learns nothing of the
 * outcome, and nothing is kept for a later attempt.
 */
using System.Globalization;
using System.Text;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>What the revenue server is told about one ad. The names are the server's.</summary>
public sealed record AdRevenueRequest(string id, AdRevenueApp app, AdRevenueDevice device, long timestamp, string event_name, string event_type, AdRevenueEventProps event_props)
{
    private const float SecondsOfPatience = 20;
    private const int RandomPartOfId = 999_999;

    private static string SystemName => OperatingSystem.IsWindows() ? "WINDOWS" : OperatingSystem.IsMacOS() ? "MACOS" : "LINUX";

    /// <summary>Tries once. The body holds the device's id, so it stays out of the log.</summary>
    public static IEnumerator<Wait> SendAdValueToPartner(string adType, float amount, string deviceId)
    {
        // Looking up the own name may wait for the network.
        Task<string> ip = Task.Run(Utils.GetLocalIPAddress);
        // Yielding here lets the game go on, and ip.Result further down no longer blocks.
        yield return Wait.Until(() => ip.IsCompleted);
        double now = Utils.GetMilliseconds();
        string package = OrvikBase.Instance.getPackageName();
        // The id is the time plus a draw from 0 to 999,998: at 1700000000000 a draw of 250000
        // gives "1700000250000". The timestamp is the time without the draw.
        var body = new AdRevenueRequest(
            (now + App.Random.Next(RandomPartOfId)).ToString(CultureInfo.InvariantCulture),
            new(package, App.Version),
            new(ip.Result, SystemName, deviceId),
            (long)now,
            "ad_impression",
            "PURCHASE",
            new(new("USD", amount)));
        var content = new StringContent(Json.Write(body), Encoding.UTF8, "application/json");
        content.Headers.TryAddWithoutValidation("X-API-Key", Settings.RevenueKey);
        WebRequest request = WebRequest.Post($"{Settings.RevenueServer.TrimEnd('/')}/app-event/v1/apps/{package}/events", content, SecondsOfPatience);
        yield return Wait.Until(() => request.IsDone);
        // Just 200 counts as success. Without an error text, the status number is logged instead.
        if (request.Status == (int)System.Net.HttpStatusCode.OK)
            Log.Info(string.Create(CultureInfo.InvariantCulture, $"The revenue of an ad was reported: {adType}, {amount}"));
        else
            Log.Warn($"The revenue of an ad was not reported: {(request.Error.Length > 0 ? request.Error : request.Status)}");
    }
}

public sealed record AdRevenueApp(string id, string ver);

public sealed record AdRevenueDevice(string ip, string os, string ifa);

/// <summary>
/// Puts the amount one level deeper, under "revenue". Renaming a parameter of these records changes
/// the JSON.
/// </summary>
public sealed record AdRevenueEventProps(AdRevenueAmount revenue);

public sealed record AdRevenueAmount(string currency, float amount);
