using Velmorin;
using Velmorin.Data;
using VirovovIror.Multiplayer;

namespace VirovovIror.Vehicles;

/// <summary>
/// Whose controls a car listens to. The player's own car takes the shared values; the cars of other players, and cars in a
/// program without the framework, have values of their own.
/// </summary>
internal static class DriverValues
{
    public static SmartProperty<T> Of<T>(Component part, PropertyKey<T> key) =>
        Core.Data == null || IsForeign(part) ? new SmartProperty<T>(key.Default) : key.Property;

    /// <summary>It takes part in a match, and another player drives it.</summary>
    public static bool IsForeign(Component part) =>
        part.Object.GetInParents<MultiplayerCarController>(inactiveToo: true) is { } player
        && player.view is not { isMine: true };
}
