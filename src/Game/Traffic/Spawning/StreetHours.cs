using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>Opens the streets when the player's vehicle is there, and clears them before the next run and after the last moment.</summary>
internal sealed class StreetHours(Action open, Action clear)
{
    private GameManager? level;

    public void Begin()
    {
        level = GameManager.Instance;
        if (level == null)
            return;

        level.VehicleLoaded += open;
        level.GameRestart += clear;
        level.LevelDataReloaded += clear;
        level.GameFinished += clear;
    }

    public void End()
    {
        if (level.Alive() == null)
            return;

        level!.VehicleLoaded -= open;
        level.GameRestart -= clear;
        level.LevelDataReloaded -= clear;
        level.GameFinished -= clear;
    }
}
