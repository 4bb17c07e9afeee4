namespace VirovovIror.Cameras;

/// <summary>
/// From where the outside camera would rather see the vehicle than the player has chosen: one wish for each reason. What a wish remembers it
/// keeps to itself; when the picture cuts, all of them are made anew.
/// </summary>
internal sealed class CameraWishes(CameraRoom room)
{
    /// <summary>Degrees, along a wall. Straight down it would not know where ahead is.</summary>
    public const float Steepest = 88;

    /// <summary>The same over a roof; from higher up one would see the vehicle's own.</summary>
    public const float SteepestOverRoofs = 48;

    /// <summary>Degrees a second in which it comes down again.</summary>
    public const float Sinking = 40;

    private readonly OverRoofs overRoofs = new(room);
    private readonly WholeVehicle wholeVehicle = new(room);
    private readonly OverPlace overPlace = new(room);
    private readonly BesideWalls besideWalls = new(room);
    private readonly Cramped cramped = new(room);

    /// <summary>
    /// Degrees that it looks down: as steeply as the one who wants it most. Under an awning nobody sees a parking place from above.
    /// </summary>
    public float Pitch
    {
        get
        {
            float pitch = MathF.Max(room.Rig.FreePitch + wholeVehicle.Steeper, overRoofs.Pitch);
            if (!wholeVehicle.IsUnderRoof)
                pitch = MathF.Max(pitch, overPlace.Pitch);

            return wholeVehicle.HasRoom ? pitch : MathF.Max(pitch, cramped.Pitch);
        }
    }

    /// <inheritdoc cref="BesideWalls.Aside"/>
    public float Aside => besideWalls.Aside;

    /// <inheritdoc cref="WholeVehicle.ComesNear"/>
    public bool ComesNear => wholeVehicle.ComesNear;

    /// <inheritdoc cref="Cramped.IsOverTail"/>
    public bool IsOverTail => cramped.IsOverTail;

    /// <inheritdoc cref="Cramped.TailShare"/>
    public float TailShare => cramped.TailShare;

    /// <summary>Once in each frame.</summary>
    public void Look()
    {
        overRoofs.Look();
        wholeVehicle.Look(overRoofs.Pitch);
        overPlace.Look();
        besideWalls.Look();
        cramped.Look(wholeVehicle.HasRoom);
    }

    /// <inheritdoc cref="Cramped.Lead"/>
    public void Lead(Transform camera, Quaternion rotation, float delta) => cramped.Lead(camera, rotation, delta);
}
