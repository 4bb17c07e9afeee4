using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.Pickups.Coins;

/// <summary>Shows the coins that were collected in this run, also those that a pause has paid out.</summary>
public class CollectedCoinsDisplay : Behaviour
{
    private int paid;

    /// <summary>Null: the first one below.</summary>
    public DisplayItemCount? displayCount;

    protected override void Started()
    {
        displayCount ??= Object.GetInChildren<DisplayItemCount>(inactiveToo: true);
        PickupCoinManager.Instance.CoinCountChangedEvent += Show;
        PickupCoinManager.Instance.PaidOut += Keep;
        if (GameManager.Instance is { } level)
        {
            level.LevelLoaded += Begin;
            level.GameRestart += Begin;
        }
    }

    protected override void Destroyed()
    {
        PickupCoinManager.Instance.CoinCountChangedEvent -= Show;
        PickupCoinManager.Instance.PaidOut -= Keep;
        if (GameManager.Instance is { } level)
        {
            level.LevelLoaded -= Begin;
            level.GameRestart -= Begin;
        }
    }

    private void Keep(int coins) => paid += coins;

    private void Begin()
    {
        paid = 0;
        Show();
    }

    private void Show() => displayCount?.Count = paid + PickupCoinManager.Instance.CurrentlyCollectedCoinsCount;
}
