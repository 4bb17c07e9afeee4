using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.Pickups.Coins;

/// <summary>
/// Counts the coins that were collected on the road and pays them out when the run is paused, restarted, over or left. Made by the first
/// coin, lives as long as the program.
/// </summary>
public class PickupCoinManager
{
    /// <summary>Another name of the pause window.</summary>
    private const string pauseMenu = "PauseMenu";

    private readonly List<ICoin> coins = [];
    private readonly HashSet<ICoin> unpaid = [];

    public PickupCoinManager()
    {
        GameManager.InstanceInit += Listen;
        if (GameManager.Instance != null)
            Listen();

        Core.UI.WindowShown += HandleWindowShown;
        Core.BehaviourHost.ApplicationQuit += Pay;
    }

    public static PickupCoinManager Instance => instance.Value;

    /// <summary>Not yet paid out.</summary>
    public int CurrentlyCollectedCoinsCount { get; private set; }

    public IReadOnlyList<ICoin> Coins => coins;

    public event Action? CoinCountChangedEvent;

    /// <summary>So many are in the player's purse from now on.</summary>
    public event Action<int>? PaidOut;

    public void RegisterClient(ICoin coin)
    {
        coins.Add(coin);
        coin.CollectedEvent += Collect;
    }

    public void RemoveClient(ICoin coin)
    {
        if (coins.Remove(coin))
            coin.CollectedEvent -= Collect;
    }

    /// <summary>Time was wound across the moment in which a coin was found.</summary>
    /// <returns>False: it has been paid out and stays found.</returns>
    internal bool Recount(ICoin coin, bool isFound)
    {
        if (isFound)
        {
            Collect(coin);
            return true;
        }

        if (!unpaid.Remove(coin))
            return false;

        CurrentlyCollectedCoinsCount -= coin.Value;
        EachHandler.Call(CoinCountChangedEvent);
        return true;
    }

    private void Collect(ICoin coin)
    {
        unpaid.Add(coin);
        CurrentlyCollectedCoinsCount += coin.Value;
        EachHandler.Call(CoinCountChangedEvent);
    }

    private void Pay()
    {
        if (CurrentlyCollectedCoinsCount > 0)
        {
            Prefs.SaveTogether(() => // else whoever dies between the two has them in his purse and on the road
            {
                Core.Store.AddCurrency(CurrentlyCollectedCoinsCount);
                PersistentLevelStateManager.Instance.Save();
            });
            EachHandler.Call(PaidOut, CurrentlyCollectedCoinsCount);
        }

        unpaid.Clear();
        CurrentlyCollectedCoinsCount = 0;
        EachHandler.Call(CoinCountChangedEvent);
    }

    private void Listen()
    {
        var level = GameManager.Instance!;
        level.LevelLoaded += Pay;
        level.GameFinished += Pay;
        level.GameRestart += Pay;
    }

    private void HandleWindowShown(IWindow window)
    {
        if (window.Key is WindowKeys.Pause or pauseMenu)
            Pay();
    }

    private static readonly PerRun<PickupCoinManager> instance = new(() => new());
}
