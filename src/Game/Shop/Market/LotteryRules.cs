using System.Globalization;

namespace Quillmere;

/// <summary>Draws the prize of a scratch ticket. Each row has five weights, and one column of them decides.</summary>
public static class LotteryRules
{
    /// <summary>The last column, which only the remote configuration switches on.</summary>
    public const int RemoteColumn = 4;

    private const int LastVersionWithoutRemoteColumn = 169234;

    /// <summary>Weights are drawn as whole numbers, so a smaller part than this never wins.</summary>
    private const int PartsOfWeight = 1000;

    /// <param name="remote">The entry "fa_energy_lottery".</param>
    /// <param name="appVersion">As <see cref="DataUser.GetAppVersion"/> gives it.</param>
    public static int ChooseColumn(string remote, int appVersion) =>
        int.TryParse(remote, CultureInfo.InvariantCulture, out int toggle) && toggle == 1 && appVersion > LastVersionWithoutRemoteColumn
            ? RemoteColumn
            : RandomUtils.Range(0, RemoteColumn - 1);

    /// <returns>Null if no row has a weight in that column.</returns>
    public static LotteryObject? Draw(IReadOnlyList<LotteryObject> rows, int column)
    {
        string uids = string.Join(',', rows.Select(row => row.Uid));
        string weights = string.Join(',', rows.Select(row => (int)(row.Weights.ElementAtOrDefault(column) * PartsOfWeight)));
        string? drawn = RandomUtils.RandBound(uids, weights, ',');
        return rows.FirstOrDefault(row => $"{row.Uid}" == drawn);
    }
}
