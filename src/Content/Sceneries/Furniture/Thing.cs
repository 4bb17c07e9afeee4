namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>A place for something that stands about.</summary>
/// <param name="At">On the ground.</param>
/// <param name="Yaw">Direction of its front: towards the road, for signs towards those who read them.</param>
/// <param name="Size">Height of plants, length of hedges and parked cars, number on a speed sign; else 0.</param>
public readonly record struct Thing(ThingKind Kind, Vector3 At, float Yaw, float Size = 0);

public enum ThingKind
{
    /// <summary>Its arm reaches over the road.</summary>
    StreetLamp,
    /// <summary>Two arms, for car parks.</summary>
    SquareLamp,
    /// <summary>Lights a whole yard.</summary>
    FloodMast,
    /// <summary>With a bed in the pavement.</summary>
    StreetTree,
    Tree,
    Fir,
    Bush,
    /// <summary>Long grass, sometimes with flowers.</summary>
    Tuft,
    /// <summary>Stand in the water along a shore.</summary>
    Reeds,
    /// <summary>Rolled straw on a field.</summary>
    Bale,
    /// <summary>A dozen trees that are never seen from near.</summary>
    Wood,
    /// <summary>Runs across its front.</summary>
    Hedge,
    /// <summary>Of a garden, with the letter box. Its size tells which.</summary>
    GardenGate,
    /// <summary>Runs across its front.</summary>
    Fence,
    /// <summary>Low and white, before a garden. Runs across its front.</summary>
    GardenFence,
    /// <summary>What a family has on its lawn. Its size tells which.</summary>
    GardenPiece,
    /// <summary>Two rails between posts, along a meadow; each piece lies on its own ground. Runs across its front.</summary>
    MeadowFence,
    /// <summary>Carries a wire to the next one in reach.</summary>
    WirePole,
    /// <summary>A board with a name, on the fence of a yard. Its size tells which.</summary>
    Board,
    /// <summary>The end of a pipe below a way. The water comes out forward.</summary>
    Culvert,
    /// <summary>White, beside country roads.</summary>
    RoadPost,
    Bench,
    /// <summary>With a round pond.</summary>
    Fountain,
    /// <summary>Its size tells the colours.</summary>
    MarketStall,
    Bin,
    /// <summary>With two chairs and a sunshade.</summary>
    CafeTable,
    /// <summary>A long box of flowers at a wall.</summary>
    Planter,
    Hydrant,
    /// <summary>A round pillar with posters.</summary>
    Pillar,
    /// <summary>Round, with a stone rim.</summary>
    FlowerBed,
    /// <summary>Bicycles in a rack, side by side across its front.</summary>
    Bicycles,
    BusStop,
    ParkingSign,
    StopSign,
    SpeedSign,
    /// <summary>At the far end of a one-way street.</summary>
    NoEntrySign,
    /// <summary>A steel box on a works yard. Its size tells the colour.</summary>
    Container,
    /// <summary>Boxes on pallets. Its size tells which.</summary>
    Crates,
    /// <summary>Lie along its front. Its size tells which: thick ones, thin ones, or boards that were made of them.</summary>
    Logs,
    /// <summary>Where the logs are cut.</summary>
    SawShed,
    /// <summary>Below a roof with the word "DEPOT"; one drives in from the front.</summary>
    FuelPumps,
    /// <summary>One drives in from the front, and out behind.</summary>
    WashingLane,
    /// <summary>A lorry stands below its end.</summary>
    GravelChute,
    GravelHeaps,
    /// <summary>Its size tells which.</summary>
    Tent,
    CampOffice,
    Tank,
    /// <summary>Seen from the whole town.</summary>
    Chimney,
    /// <summary>Its tower looks forward.</summary>
    Church,
    /// <summary>Its size tells colour and pose.</summary>
    Sheep,
    /// <summary>Its size tells the colours.</summary>
    SailingBoat,
    RowingBoat,
    /// <summary>From the shore forward over the water.</summary>
    Jetty,
    /// <summary>Its size tells the name.</summary>
    TownSign,
    /// <summary>The tower at the north end of the city.</summary>
    Beacon,
    /// <summary>With a green dome.</summary>
    Opera,
    Lighthouse,
    /// <summary>On rails along a quay; its boom reaches forward over the water. Its size tells the colour.</summary>
    Crane,
    /// <summary>Lies along its own length, afloat.</summary>
    CargoShip,
    CruiseShip,
    /// <summary>Hills and villages a kilometre ahead, on the other side of a bay.</summary>
    FarShore,
    /// <summary>Stands on a quay.</summary>
    Bollard,
    /// <summary>Jumpers fly forward.</summary>
    SkiJump,
    SnowPlough,
    Snowman,
    /// <summary>Of anglers on a frozen lake, with their hole in the ice before it. Its size tells the colour.</summary>
    FishingHut,
    /// <summary>A great fir with lights.</summary>
    FestiveTree,
    /// <summary>Orange, so that one finds the road under the snow.</summary>
    SnowStake,
    ForkLift,
    /// <summary>Lamps on a line over the street; it runs across its front.</summary>
    LightChain,
    /// <summary>Where a lift begins or ends.</summary>
    LiftStation,
    /// <summary>The office of a driving school.</summary>
    School,
    /// <summary>Two cars stand below it, before its back wall.</summary>
    Carport,
    /// <summary>Three stacks across its front.</summary>
    Tyres,
    /// <summary>Painted: a box to start from, and a lane from there forward.</summary>
    PracticeLane,
    /// <summary>Painted before a bay. Its size is the number.</summary>
    BayNumber,
    /// <summary>A vehicle that fits its length.</summary>
    ParkedCar
}
