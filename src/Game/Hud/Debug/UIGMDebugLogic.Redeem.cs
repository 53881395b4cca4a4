using System.Globalization;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <content>Codes that a server changes for gifts. A code is worth its gift, so it is not logged.</content>
public sealed partial class UIGMDebugLogic
{
    private const float SecondsForReply = 15;
    private const int Accepted = 200;
    private const string UsualGift = "defaultType";

    private void CheckRedeem(string code)
    {
        if (string.IsNullOrWhiteSpace(code))
        {
            GameManager.Instance.ShowTip("redeem_is_empty");
            return;
        }
        m_RedeemBtn.Interactable = false;
        // Without an owner: the code is spent, so its gift must come even if the panel is closed meanwhile.
        Routine.Run(PostRequest("verify", Json.Write(new { appName = "Vessa", redeemCode = code }), ShowSuceessfulPanel));
    }

    /// <param name="method">What the server is to do.</param>
    /// <param name="postData">JSON.</param>
    /// <param name="callback">Gets the reply, or null if none came.</param>
    private static IEnumerator<Wait> PostRequest(string method, string postData, Action<string?> callback)
    {
        var content = new StringContent(postData, Encoding.UTF8, new MediaTypeHeaderValue("application/json"));
        WebRequest request = WebRequest.Post($"{Settings.RedeemServer}corvell/corvell/{method}", content, SecondsForReply);
        yield return Wait.Until(() => request.IsDone);
        if (request.Error.Length > 0)
            Log.Warn($"The redeem server did not answer: {request.Error}");
        callback(request.Error.Length > 0 ? null : request.Text);
    }

    private void ShowSuceessfulPanel(string? reply)
    {
        if (!IsDestroyed)
            OnClose();
        if (GiftIn(reply) is not { } items)
        {
            GameManager.Instance.ShowTip("redeem_is_not_exit");
            return;
        }
        string today = Utils.TimeStampToDateTime(Utils.GetTimeStamp()).Day.ToString(CultureInfo.InvariantCulture);
        Windows.Compensation([new CompensationObject { UniqueID = "9999999", CreateDate = today, items = items }], isRedeem: true)
            .Push(isHideUI: false, priority: 1, delay: 1);
    }

    /// <summary>Null if the code was refused or the reply makes no sense.</summary>
    private static List<ItemObject>? GiftIn(string? reply)
    {
        if (Parse(reply) is not { resultCode: Accepted, type: { } type })
            return null;
        if (type == UsualGift)
            return [new ItemObject { id = "coin", num = 100 }];
        var items = new List<ItemObject>();
        foreach (string entry in type.Split(';'))
        {
            if (entry.Split('#') is not [string id, string amount])
                continue;
            if (!int.TryParse(amount, NumberStyles.None, CultureInfo.InvariantCulture, out int num) || num == 0)
                return null;
            items.Add(new ItemObject { id = id, num = num });
        }
        return items;
    }

    private static RedeemReply? Parse(string? reply)
    {
        try
        {
            return reply is null ? null : Json.Read<RedeemReply>(reply);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record RedeemReply
    {
        public int resultCode { get; init; }

        /// <summary>Entries such as "coin#100", separated by semicolons.</summary>
        public string? type { get; init; }
    }
}
