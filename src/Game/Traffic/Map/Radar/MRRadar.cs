using Velmorin.Hosting;
using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>
/// A dial that turns with the player, so that ahead is up. On its rim stands a dot for each thing to which he is led, in its
/// direction. Near things have none: he sees them himself.
/// </summary>
public class MRRadar : Behaviour
{
    private readonly List<MRRadarPointer> radarDots = [];
    private readonly List<MRObjectDetectedOnRadar> objectsToDetect = [];
    private Transform dial = null!;
    private Transform? player;
    private bool levelInitialized;
    private bool playerInitialized;

    /// <summary>Null, and a warning, when the scene has none.</summary>
    public static MRRadar? Instance
    {
        get
        {
            var radar = World.Single<MRRadar>();
            if (radar == null)
                Log.Warning("[MRRadar] : Can't find Radar instance!");

            return radar;
        }
    }

    /// <summary>From the middle of the dial to its rim.</summary>
    public float mapScale = 1;

    /// <summary>Metres over the ground up to which a thing has no dot.</summary>
    public float radarDistance = 20;

    // What dots are made from.
    public MRRadarPointer enemyRadarObject = null!;
    public MRRadarPointer targetRadarObject = null!;

    /// <summary>Holds the dots, in the middle of the dial.</summary>
    public Transform dotsParent = null!;

    public IReadOnlyList<MRRadarPointer> RadarDots => radarDots;

    /// <summary>Where a dot stands on the dial as the player sees it: to the right and ahead, as long as <see cref="mapScale"/>.</summary>
    public Vector2 PlaceOf(MRRadarPointer dot)
    {
        var place = dot.Transform.Position - dial.Position;
        return new Vector2(place.X, place.Y);
    }

    /// <summary>A known one changes nothing.</summary>
    public void RegisterObject(MRObjectDetectedOnRadar thing)
    {
        if (!thing.alwaysShowOnRadar || objectsToDetect.Contains(thing))
            return;

        Log.Info($" >>>>>>>>> RADAR REGISTER: {thing.Name}");
        objectsToDetect.Add(thing);
        var template = thing.objectType switch
        {
            Radar3DObjectType.ENEMY => enemyRadarObject,
            Radar3DObjectType.TARGET => targetRadarObject,
            _ => null
        };
        if (template == null)
            return;

        var dot = World.Copy(template, dotsParent);
        dot.Transform.LocalPosition = Vector3.Zero;
        dot.ObjectPointed = thing;
        dot.updatePosition = false; // it stands on the dial, not in the town
        radarDots.Add(dot);
    }

    public void UnregisterObject(MRObjectDetectedOnRadar thing)
    {
        objectsToDetect.Remove(thing);
        Take(radarDots, thing);
    }

    /// <summary>Removes the pointer of a thing, if there is one.</summary>
    internal static void Take(List<MRRadarPointer> pointers, MRObjectDetectedOnRadar thing)
    {
        int place = pointers.FindIndex(pointer => pointer.ObjectPointed == thing);
        if (place < 0)
            return;

        World.Destroy(pointers[place].Alive()?.Object);
        pointers.RemoveAt(place);
    }

    protected override void Created()
    {
        dial = Transform;
        if (GameManager.Instance != null)
            Listen();
        else
            GameManager.InstanceInit += Listen;
    }

    protected override void Destroyed()
    {
        GameManager.InstanceInit -= Listen;
        if (GameManager.Instance is not { } level)
            return;

        level.LevelLoaded -= BeginLevel;
        level.VehicleLoaded -= TakePlayer;
        level.GameRestart -= Rest;
    }

    protected override void PhysicsStep() => Turn();

    /// <summary>No physics run while time is wound back.</summary>
    protected override void LateFrame()
    {
        if (Clock.Scale == 0)
            Turn();
    }

    private void Turn()
    {
        if (!levelInitialized || !playerInitialized || player.Alive() is not { } vehicle)
            return;

        // As on the maps: in the mirrored view left and right change places here, too.
        var (middle, ahead) = (MapPlane.Of(vehicle.Position), MapPlane.Of(vehicle.Forward));
        dial.Angles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Y)));
        for (int i = 0; i < radarDots.Count; i++)
        {
            if (radarDots[i].ObjectPointed is { } thing)
                Place(radarDots[i], MapPlane.Of(thing.Transform.Position) - middle);
        }
    }

    private void Place(MRRadarPointer dot, Vector2 way)
    {
        float distance = way.Length();
        var direction = distance > 0 ? way / distance : Vector2.Zero;
        dot.Transform.LocalPosition = new Vector3(direction * mapScale, -1);
        bool isFar = distance > radarDistance;
        if (dot.drawnParts is not [var first, ..] || first.Enabled == isFar)
            return;

        foreach (var part in dot.drawnParts)
            part.Enabled = isFar;
    }

    private void Listen()
    {
        GameManager.InstanceInit -= Listen;
        var level = GameManager.Instance!;
        level.LevelLoaded += BeginLevel;
        level.VehicleLoaded += TakePlayer;
        level.GameRestart += Rest;
    }

    private void BeginLevel()
    {
        dotsParent.SetParent(dial, keepWorldPlace: false);
        dotsParent.LocalPosition = Vector3.Zero;
        levelInitialized = true;
    }

    private void TakePlayer()
    {
        player = GameManager.Instance?.Vehicle.Alive()?.Transform;
        playerInitialized = true;
    }

    /// <summary>Until the next vehicle stands there.</summary>
    private void Rest() => (levelInitialized, playerInitialized, player) = (false, false, null);
}
