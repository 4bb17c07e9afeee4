using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>
/// The shape of one vehicle, without any rules: what is drawn, and the places of everything that belongs to it. Metres; x right,
/// y up, z forward; the origin lies on the road in the middle between the axles (of a trailer: below the middle of its load).
/// Shared by all vehicles of the kind; colour and lamps are set for each object, see <see cref="Drawable.Tint"/> and
/// <see cref="VehicleLamps"/>.
/// </summary>
public sealed record VehicleModel
{
    public required string Name { get; init; }

    /// <summary>The finest body, with its cabin inside. Its second part is the glass.</summary>
    public required Mesh Body { get; init; }

    /// <summary>Simpler bodies for greater distances; where the wheels' own levels end, the bodies carry still ones.</summary>
    public required IReadOnlyList<DetailLevel> Levels { get; init; }

    /// <summary>Metres at which one cannot tell the first of the <see cref="Levels"/> from the finest body.</summary>
    public float LooksFineFrom => Levels[0].From;

    /// <summary>Metres from the camera up to which one looks into it; beyond, the glass is dark and there is nothing inside.</summary>
    public required float OpenUntil { get; init; }

    /// <summary>Casts the shadow, wheels included.</summary>
    public required Mesh Shadow { get; init; }

    /// <summary>For the parts of the body, and for the wheels.</summary>
    public required IReadOnlyList<Material> Materials { get; init; }

    /// <summary>From front to rear, left before right.</summary>
    public required IReadOnlyList<WheelModel> Wheels { get; init; }

    /// <summary>The colour it leaves the factory in.</summary>
    public required Color Paint { get; init; }

    /// <summary>Length, width and height over everything but the wing mirrors.</summary>
    public required Bounds Bounds { get; init; }

    /// <summary>Solid boxes that leave out wheels and the room below the floor.</summary>
    public required IReadOnlyList<Bounds> Boxes { get; init; }

    public required IReadOnlyList<LampPlace> Lamps { get; init; }

    public required IReadOnlyList<PlatePlace> Plates { get; init; }

    /// <summary>Ends of the exhaust pipes; smoke leaves them backwards.</summary>
    public IReadOnlyList<Vector3> Exhausts { get; init; } = [];

    /// <summary>What crashes tear off.</summary>
    public IReadOnlyList<LoosePart> LooseParts { get; init; } = [];

    internal LooseBody Loose => field ??= new LooseBody(this);

    /// <summary>Where the engine is heard.</summary>
    public Vector3 EnginePlace { get; init; }

    /// <summary>Ball or fifth wheel that pulls a trailer; of a trailer, the point that is pulled. Null: pulls nothing.</summary>
    public Vector3? Coupling { get; init; }

    /// <summary>Null for trailers.</summary>
    public CabinModel? Cabin { get; init; }

    /// <summary>Those that can move; only the player's own vehicle shows them.</summary>
    public IReadOnlyList<WiperModel> Wipers { get; init; } = [];

    /// <summary>The glass that the driver looks through: three corners for each triangle, clockwise from outside.</summary>
    public IReadOnlyList<Vector3> Windscreen { get; init; } = [];

    /// <summary>Where one looks over the bonnet. Null: it has none.</summary>
    public Vector3? OverBonnet { get; init; }

    /// <summary>The trailer that belongs to it. Its <see cref="Coupling"/> meets this one's.</summary>
    public VehicleModel? Trailer { get; init; }
}
