namespace VirovovIror.Pickups;

/// <summary>Tells of everything that is collected in a level.</summary>
public class PickupManager : Behaviour
{
    private readonly List<Pickup> pickups = [];

    public static PickupManager? Instance => World.Single<PickupManager>();

    public IReadOnlyList<Pickup> Pickups => pickups;

    public event Action<Pickup>? PickupEvent;

    public void RegisterClient(Pickup pickup)
    {
        pickups.Add(pickup);
        pickup.PickedUpEvent += Tell;
    }

    public void RemoveClient(Pickup pickup)
    {
        if (pickups.Remove(pickup))
            pickup.PickedUpEvent -= Tell;
    }

    private void Tell(Pickup pickup) => PickupEvent?.Invoke(pickup);
}
