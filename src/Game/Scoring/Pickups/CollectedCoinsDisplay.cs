using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.Pickups.Coins;

/// <summary>Shows the coins that were collected in this run.</summary>
public class CollectedCoinsDisplay : Behaviour
{
    /// <summary>Null: the first one below.</summary>
    public DisplayItemCount? displayCount;

    protected override void Started()
    {
        displayCount ??= Object.GetInChildren<DisplayItemCount>(inactiveToo: true);
        PickupCoinManager.Instance.CoinCountChangedEvent += Show;
        if (GameManager.Instance is { } level)
            level.LevelLoaded += Show;
    }

    protected override void Destroyed()
    {
        PickupCoinManager.Instance.CoinCountChangedEvent -= Show;
        if (GameManager.Instance is { } level)
            level.LevelLoaded -= Show;
    }

    private void Show() => displayCount?.Count = PickupCoinManager.Instance.CurrentlyCollectedCoinsCount;
}
