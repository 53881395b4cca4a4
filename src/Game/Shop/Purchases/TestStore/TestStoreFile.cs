using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Json;
using Engine;
using Engine.Assets;
using PayOrderInfo = CorvellGame.OrvikListener.PayOrderInfo;

namespace Quillmere;

/// <summary>The test store's side of the orders: those that are paid and not reported complete. It is no part of the saved game.</summary>
public static class TestStoreFile
{
    public static string Path => System.IO.Path.Combine(App.DataFolder, "teststore.json");

    /// <summary>A damaged file is put aside, and its orders that are still whole are kept.</summary>
    /// <returns>False if the file cannot be read just now. It must not be replaced then.</returns>
    public static bool TryRead([NotNullWhen(true)] out List<PayOrderInfo>? orders)
    {
        try
        {
            List<PayOrderInfo?>? found = File.Exists(Path) ? Parse(File.ReadAllText(Path)) : [];
            orders = [.. (found ?? []).OfType<PayOrderInfo>().Where(IsWhole)];
            if (orders.Count != found?.Count)
            {
                File.Copy(Path, Path + ".damaged", overwrite: true);
                Log.Warn("The test store's file is damaged. It is kept as \"teststore.json.damaged\".");
                Replace(orders);
            }
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The test store cannot read its orders: {error.Message}");
            orders = null;
            return false;
        }
    }

    /// <returns>True once the orders are on the disk. Otherwise the old file stays.</returns>
    public static bool TryWrite(List<PayOrderInfo> orders)
    {
        try
        {
            Replace(orders);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The test store cannot write its orders: {error.Message}");
            return false;
        }
    }

    private static bool IsWhole(PayOrderInfo order) => order is { orderId.Length: > 0, kalderOrderId.Length: > 0, productId.Length: > 0 };

    private static List<PayOrderInfo?>? Parse(string text)
    {
        try
        {
            return Json.Read<List<PayOrderInfo?>>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static void Replace(List<PayOrderInfo> orders)
    {
        string beside = Path + ".new";
        using (var file = new FileStream(beside, FileMode.Create))
        {
            file.Write(Encoding.UTF8.GetBytes(Json.Write(orders)));
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, Path, overwrite: true);
        // Flushed once more, so that the new name is on the disk too.
        using var renamed = new FileStream(Path, FileMode.Open, FileAccess.Write);
        renamed.Flush(flushToDisk: true);
    }
}
