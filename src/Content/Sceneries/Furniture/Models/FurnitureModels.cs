namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>The shapes of all furniture that a city needs. Made on any thread.</summary>
internal sealed class FurnitureModels
{
    private FurnitureModels(IReadOnlyDictionary<(ThingKind, int), Prop> props, Season season) => (Props, Season) = (props, season);

    public Season Season { get; }

    /// <summary>By kind and variant.</summary>
    public IReadOnlyDictionary<(ThingKind, int), Prop> Props { get; }

    public static FurnitureModels Make(IEnumerable<Thing> things, Season season = default)
    {
        var keys = things.Where(Has).Select(Key).Distinct().ToArray();
        var props = new Prop[keys.Length];
        System.Threading.Tasks.Parallel.For(0, keys.Length, i => props[i] = Named(keys[i].Kind, Maker(keys[i].Kind, season.IsWinter)!(keys[i].Variant)));
        return new FurnitureModels(keys.Zip(props).ToDictionary(pair => pair.First, pair => pair.Second), season);
    }

    public static bool IsScaled(ThingKind kind) =>
        kind is ThingKind.StreetTree or ThingKind.Tree or ThingKind.Fir or ThingKind.Bush or ThingKind.Tuft or ThingKind.Reeds or ThingKind.Wood;

    public static bool Has(Thing thing) => Maker(thing.Kind) != null;

    /// <summary>Trees of several kinds stand mixed.</summary>
    public static (ThingKind Kind, int Variant) Key(Thing thing) => (thing.Kind switch
    {
        ThingKind.StreetTree => ThingKind.Tree,
        var kind => kind
    }, thing.Kind switch
    {
        ThingKind.CafeTable or ThingKind.Board or ThingKind.Container or ThingKind.Crates or ThingKind.Logs or ThingKind.Sheep or ThingKind.SailingBoat
            or ThingKind.TownSign or ThingKind.MarketStall or ThingKind.Crane or ThingKind.BayNumber or ThingKind.FishingHut
            or ThingKind.GardenGate or ThingKind.GardenPiece or ThingKind.Tent
            => (int)thing.Size,
        // Each quarter of a town has planted one kind.
        ThingKind.StreetTree => (int)(MathF.Floor(thing.At.X / 130) * 2 + MathF.Floor(thing.At.Z / 130) + 500) % Trees.Kinds,
        _ when IsScaled(thing.Kind) => (int)(MathF.Abs(thing.At.X * 7.3f + thing.At.Z * 3.1f) % Trees.Kinds),
        _ => 0
    });

    /// <summary>So that tools tell who draws most.</summary>
    private static Prop Named(ThingKind kind, Prop prop)
    {
        prop.Far.Name = $"{kind}, far";
        prop.Near.Name = $"{kind}";
        return prop;
    }

    private static Func<int, Prop>? Maker(ThingKind kind, bool isWinter = false) => kind switch
    {
        ThingKind.StreetLamp => _ => Lamps.Street,
        ThingKind.SquareLamp => _ => Lamps.Square,
        ThingKind.FloodMast => _ => Lamps.Mast,
        ThingKind.StreetTree or ThingKind.Tree => Trees.Broad,
        ThingKind.Fir => variant => Trees.Fir(variant, isWinter),
        ThingKind.Bush => Trees.Bush,
        ThingKind.Tuft => Meadow.Tuft,
        ThingKind.Reeds => Meadow.Reeds,
        ThingKind.Wood => variant => Trees.Wood(variant, isWinter),
        ThingKind.RoadPost => _ => StreetThings.RoadPost,
        ThingKind.Bench => _ => StreetThings.Bench,
        ThingKind.Fountain => _ => StreetThings.Fountain,
        ThingKind.Board => StreetThings.Board,
        ThingKind.GardenGate => GardenThings.Gate,
        ThingKind.GardenPiece => GardenThings.Piece,
        ThingKind.MeadowFence => _ => CountryThings.MeadowFence,
        ThingKind.WirePole => _ => CountryThings.WirePole,
        ThingKind.Culvert => _ => CountryThings.Culvert,
        ThingKind.Container => StreetThings.Container,
        ThingKind.Crates => WorksThings.Crates,
        ThingKind.Logs => WorksThings.Logs,
        ThingKind.SawShed => _ => WorksThings.SawShed(isWinter),
        ThingKind.FuelPumps => _ => DepotThings.FuelPumps,
        ThingKind.WashingLane => _ => DepotThings.WashingLane,
        ThingKind.GravelChute => _ => QuarryThings.Chute,
        ThingKind.GravelHeaps => _ => QuarryThings.Heaps,
        ThingKind.Tent => CampThings.Tent,
        ThingKind.CampOffice => _ => CampThings.Office,
        ThingKind.Tank => _ => WorksThings.Tank,
        ThingKind.Chimney => _ => WorksThings.Chimney,
        ThingKind.Church => _ => CountryThings.Church(isWinter),
        ThingKind.Bale => _ => CountryThings.Bale,
        ThingKind.Sheep => CountryThings.Sheep,
        ThingKind.SailingBoat => CountryThings.SailingBoat,
        ThingKind.RowingBoat => _ => CountryThings.RowingBoat,
        ThingKind.Jetty => _ => CountryThings.Jetty,
        ThingKind.MarketStall => MarketThings.Stall,
        ThingKind.TownSign => CountryThings.TownSign,
        ThingKind.CafeTable => StreetThings.CafeTable,
        ThingKind.Planter => _ => StreetThings.Planter,
        ThingKind.Bin => _ => StreetThings.Bin,
        ThingKind.Hydrant => _ => StreetThings.Hydrant,
        ThingKind.Pillar => _ => CornerThings.Pillar,
        ThingKind.FlowerBed => _ => CornerThings.FlowerBed(isWinter),
        ThingKind.Bicycles => _ => CornerThings.Bicycles,
        ThingKind.BusStop => _ => StreetThings.BusStop,
        ThingKind.ParkingSign => _ => StreetThings.ParkingSign,
        ThingKind.StopSign => _ => StreetThings.StopSign,
        ThingKind.SpeedSign => _ => StreetThings.SpeedSign,
        ThingKind.NoEntrySign => _ => StreetThings.NoEntrySign,
        ThingKind.Beacon => _ => HarbourThings.Beacon,
        ThingKind.Opera => _ => HarbourThings.Opera,
        ThingKind.Lighthouse => _ => HarbourThings.Lighthouse,
        ThingKind.Crane => HarbourThings.Crane,
        ThingKind.CargoShip => _ => HarbourThings.CargoShip,
        ThingKind.CruiseShip => _ => HarbourThings.CruiseShip,
        ThingKind.FarShore => _ => HarbourThings.FarShore,
        ThingKind.Bollard => _ => HarbourThings.Bollard,
        ThingKind.ForkLift => _ => ForkLiftModel.Parked,
        ThingKind.SkiJump => _ => WinterThings.SkiJump,
        ThingKind.SnowPlough => _ => WinterThings.SnowPlough,
        ThingKind.Snowman => _ => WinterThings.Snowman,
        ThingKind.FishingHut => WinterThings.FishingHut,
        ThingKind.FestiveTree => _ => WinterThings.FestiveTree(isWinter),
        ThingKind.SnowStake => _ => WinterThings.SnowStake,
        ThingKind.LightChain => _ => WinterThings.LightChain,
        ThingKind.LiftStation => _ => WinterThings.LiftStation,
        ThingKind.School => _ => SchoolThings.School,
        ThingKind.Carport => _ => SchoolThings.Carport,
        ThingKind.Tyres => _ => SchoolThings.Tyres,
        ThingKind.PracticeLane => _ => SchoolThings.PracticeLane,
        ThingKind.BayNumber => SchoolThings.BayNumber,
        _ => null
    };
}
