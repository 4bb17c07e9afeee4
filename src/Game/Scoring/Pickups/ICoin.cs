namespace VirovovIror.Pickups.Coins;

public interface ICoin
{
    int Value { get; }

    event Action<ICoin>? CollectedEvent;
}
