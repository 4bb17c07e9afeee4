using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>
/// A car park. In its own frame x runs to the right of a driver who comes in, y inwards from its front edge. In town that is
/// where the pavement ends; in the country a drive leads there.
/// </summary>
public sealed record Lot
{
    public required PlannedLot Plan { get; init; }

    public string Name => Plan.Name;

    /// <summary>The road side with its entry, and the way there.</summary>
    public required BlockSide Side { get; init; }

    public required float Way { get; init; }

    public required float EntryWidth { get; init; }

    /// <summary>From the edge of the road to the front edge.</summary>
    public required float SetBack { get; init; }

    /// <summary>Own frame: left and right end, and depth.</summary>
    public required float Left { get; init; }

    public required float Right { get; init; }

    public required float Depth { get; init; }

    public required Vector2 Origin { get; init; }

    /// <summary>Length 1.</summary>
    public required Vector2 Inwards { get; init; }

    public required float Height { get; init; }

    /// <summary>From here on, in the own frame, the ground may slope.</summary>
    public required float Front { get; init; }

    public required IReadOnlyList<Bay> Bays { get; init; }

    /// <summary>Middle lines of the ways between the rows, in the own frame.</summary>
    public required IReadOnlyList<(Vector2 From, Vector2 To)> Aisles { get; init; }

    /// <summary>From here on, in the own frame, one stands on a ferry; beyond the lot when there is none.</summary>
    public float Deck => Plan.Ferry > 0 ? Plan.Ferry - 6 : float.PositiveInfinity;

    /// <summary>From here on its sides are walls, with water below them.</summary>
    public float Quay => Deck - 30;

    /// <summary>Anticlockwise, from the front left.</summary>
    public Vector2[] Corners => [At(new(Left, 0)), At(new(Right, 0)), At(new(Right, Depth)), At(new(Left, Depth))];

    /// <param name="y">In the own frame.</param>
    public float HeightAt(float y) => Height + Plan.Slope * MathF.Max(0, y - Front);

    /// <summary>A place on the map in the own frame.</summary>
    public Vector2 OwnOf(Vector2 at) =>
        new(Vector2.Dot(at - Origin, new Vector2(Inwards.Y, -Inwards.X)), Vector2.Dot(at - Origin, Inwards));

    public Vector2 At(Vector2 own) => Origin + new Vector2(Inwards.Y, -Inwards.X) * own.X + Inwards * own.Y;
}
