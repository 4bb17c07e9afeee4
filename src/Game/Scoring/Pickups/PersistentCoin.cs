using PluginAgents.TarvoAsyncMultiplayer;

namespace VirovovIror.Pickups.Coins;

/// <summary>Money on the road.</summary>
public class PersistentCoin : PersistentPickup, ICoin
{
    /// <summary>Coins for the player.</summary>
    public int value = 1;

    public int Value => value;

    public event Action<ICoin>? CollectedEvent;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        HideInChallenges();
    }

    /// <summary>A coin that is in the player's purse stays there, or he could take it again and again.</summary>
    protected override void SetCollected(bool isCollected)
    {
        if (isCollected != IsCollected && PickupCoinManager.Instance.Recount(this, isCollected))
            base.SetCollected(isCollected);
    }

    protected override void OnPickedUp()
    {
        CollectedEvent?.Invoke(this);
        base.OnPickedUp();
    }

    protected override void Started()
    {
        base.Started();
        PickupCoinManager.Instance.RegisterClient(this);
        HideInChallenges();
    }

    protected override void Destroyed()
    {
        PickupCoinManager.Instance.RemoveClient(this);
        base.Destroyed();
    }

    /// <summary>Nobody should have to choose between winning and collecting.</summary>
    private void HideInChallenges()
    {
        if (TarvoAsyncMultiplayerManager.IsChallengeRunning)
            Object.Active = false;
    }
}
