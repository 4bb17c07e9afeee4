using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>
/// Opens the streets when the player's vehicle is there, keeps them filled round him, and clears them before the next run and after the
/// last moment.
/// </summary>
/// <param name="follow">For each frame in which time runs forwards.</param>
internal sealed class StreetHours(Action open, Action<Vehicle> follow, Action clear)
{
    private GameManager? level;

    public void Begin()
    {
        level = GameManager.Instance;
        if (level == null)
            return;

        level.VehicleLoaded += open;
        level.GameRestart += clear;
        level.LevelPreload += clear;
        level.GameFinished += clear;
    }

    public void Frame()
    {
        if (level.Alive()?.Vehicle.Alive() is { } player && GameStateRecorder.Instance is { IsRewinding: false })
            follow(player);
    }

    public void End()
    {
        if (level.Alive() == null)
            return;

        level!.VehicleLoaded -= open;
        level.GameRestart -= clear;
        level.LevelPreload -= clear;
        level.GameFinished -= clear;
    }
}
