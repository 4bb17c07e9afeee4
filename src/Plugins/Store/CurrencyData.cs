using Velmorin;

namespace TarvoStore;

/// <summary>What the player has of one currency.</summary>
/// <param name="count">The balance.</param>
/// <param name="used">False: the player still has what a new player gets, and gets more when that is raised.</param>
internal sealed class CurrencyData(SmartProperty<long> count, SmartProperty<bool> used)
{
    public SmartProperty<long> Count { get; } = count;

    public SmartProperty<bool> Used { get; } = used;
}
