namespace OBRIN;

/// <summary>
/// What the player is owed for, such as gifts and open duels. Saved. Each is paid once: it leaves the list in the save that brings the coins.
/// </summary>
/// <param name="key">Of the saved list.</param>
public sealed class Owed<T>(string key) where T : notnull
{
    private readonly string key = key;

    public IReadOnlyList<T> All => BettingData.List<T>(key);

    /// <summary>On disk when it returns, so that the service may count on it. False: the disk is full.</summary>
    /// <param name="also">What is saved with it, such as its price.</param>
    public bool Add(T one, Action also) => Change([.. All, one], also);

    /// <summary>In place of the one that equals it. Does nothing when that was paid.</summary>
    public void Update(T one) => Change([.. All.Select(other => other.Equals(one) ? one : other)], static () => { });

    /// <summary>False: it was paid before, and <paramref name="pay"/> is not called.</summary>
    public bool Pay(T one, Action pay)
    {
        if (!All.Contains(one))
            return false;

        Change([.. All.Where(other => !other.Equals(one))], pay);
        return true;
    }

    private bool Change(List<T> all, Action also) => BettingData.Change(() =>
    {
        BettingData.SetList(key, all);
        also();
    });
}
