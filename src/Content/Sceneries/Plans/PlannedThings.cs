namespace Kerbline.Content.Sceneries.Plans;

/// <summary>Where roads meet or end. X is east, Y north.</summary>
/// <param name="Kind">Null: follows from the roads.</param>
public sealed record PlannedNode(string Id, Vector2 At, float Height, NodeKind? Kind);

/// <param name="Number">Its place in the plan, for ever: levels name lanes by it.</param>
/// <param name="Via">The road bends towards these points.</param>
public sealed record PlannedRoad(int Number, string From, string To, IReadOnlyList<Vector2> Via, RoadForm Form);

/// <param name="Inside">Some point of the block.</param>
public sealed record PlannedBlock(Vector2 Inside, Zone Zone);

/// <summary>A piece of road side, as a driver in that direction has it on his right.</summary>
public readonly record struct RoadSide(int Road, bool Backward);

/// <summary>A car park with its entry at a share of the road's length.</summary>
/// <param name="Rows">Two share an aisle.</param>
/// <param name="Bays">In all rows together.</param>
/// <param name="Fill">Share of bays with parked cars.</param>
/// <param name="Angle">Of the bays to the aisle, in degrees; 0: they lie straight ahead at its end.</param>
/// <param name="BaySize">Metres across and along.</param>
/// <param name="Slope">Of the bays: below 0 they lead down, into water for boats.</param>
/// <param name="House">What stands behind it; null: nothing.</param>
/// <param name="Ferry">Metres from the entry to bays on the deck of a ferry; 0: they lie on land.</param>
public sealed record PlannedLot(string Name, RoadSide Side, float At, int Rows, int Bays, float Fill, float Angle,
    Vector2 BaySize, float Slope, Zone? House, float Ferry);

/// <summary>Bays along the kerb, between two shares of the road's length in that direction.</summary>
/// <param name="Stalls">Share of the taken bays in which a market stall stands. People then cross the road all along.</param>
public sealed record PlannedStrip(string Name, RoadSide Side, float From, float To, float Fill, float Stalls);

/// <summary>Bays painted on open ground.</summary>
/// <param name="At">Middle of the first.</param>
/// <param name="Step">From one to the next.</param>
/// <param name="Yaw">Of a car that stands nose first.</param>
public sealed record PlannedRow(string Name, Vector2 At, Vector2 Step, int Bays, float Yaw, Vector2 BaySize);

/// <summary>A way over the pavement into a yard.</summary>
public sealed record PlannedGate(RoadSide Side, float At, float Width);

/// <summary>A place that missions know by its name: on a lane, or a bay of a lot or strip.</summary>
/// <param name="On">Name of the lane, lot or strip.</param>
/// <param name="At">Share of the lane's length.</param>
/// <param name="Bay">Counts from 1; 0 on lanes.</param>
public sealed record PlannedSpot(string Name, string On, float At, int Bay);

/// <summary>A bridge on a road, at a share of its length.</summary>
public sealed record PlannedBridge(int Road, float At);

/// <summary>Something that stands where the author wants it, most of all landmarks.</summary>
/// <param name="Height">Above the ground; on water above its surface.</param>
/// <param name="To">Of things that lead somewhere, such as a lift.</param>
public sealed record PlannedThing(string Kind, Vector2 At, float Yaw, float Size, float Height, Vector2? To);

/// <summary>A house where no street asks for one, such as round a square.</summary>
/// <param name="At">Middle of its front.</param>
/// <param name="Yaw">Where the front looks.</param>
public sealed record PlannedHouse(Vector2 At, float Yaw, Zone Zone);
