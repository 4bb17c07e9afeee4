using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Levels;

/// <summary>The player's time begins when he starts the engine: until then he may read and look round. Lies beside the level.</summary>
internal sealed class ClockStart : Behaviour
{
    private GameManager level = null!; // from Created on
    private bool hasBegun;

    protected override void Created()
    {
        level = Object.Get<GameManager>()!;
        level.VehicleLoaded += Rest;
    }

    protected override void Destroyed() => level.VehicleLoaded -= Rest;

    protected override void Frame()
    {
        hasBegun &= level.ElapsedTime >= level.WaitedTime; // else time was wound back to before it
        if (hasBegun || !level.IsGameStarted)
            return;

        hasBegun = PropertyKeys.CanDrive.Value;
        level.WaitedTime = level.ElapsedTime;
    }

    /// <summary>Every vehicle comes with its engine off.</summary>
    private void Rest() => hasBegun = false;
}
