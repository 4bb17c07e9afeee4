using System.Globalization;

namespace VirovovIror.Multiplayer;

/// <summary>A place that a scenery keeps free for a player's car, in case that no lane has room for it.</summary>
public class MultiplayerSpawnPoint : Behaviour
{
    public const string SpawnPointNamePrefix = "MultiplayerSpawnPoint";

    /// <summary>Of the player for whom it is.</summary>
    public int index;

    /// <summary>Takes the number that stands in brackets at the end of the name; without one it is the first.</summary>
    public void SetIndexBasedByName()
    {
        int from = Name.LastIndexOf('('), to = Name.LastIndexOf(')');
        index = from >= 0 && to > from && int.TryParse(Name.AsSpan(from + 1, to - from - 1), CultureInfo.InvariantCulture, out int number) ? number : 0;
    }

    protected override void Created() => MultiplayerModule.RegisterSpawnPoint(this);

    protected override void Destroyed() => MultiplayerModule.UnregisterSpawnPoint(this);
}
