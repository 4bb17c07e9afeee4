using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// The smooth surface of a body: a closed ring that is swept from its lower edge (row 0) to its upper one (row 1), then a deck
/// that closes to the centre line (row 2). Only the right half is made. All curves are over z but those that say "rows".
/// </summary>
internal sealed record Loft
{
    /// <summary>Step between two places of the surface that give a normal, in rows and stations.</summary>
    private const float Near = 0.012f;

    /// <summary>
    /// How much of the bend at a crease is sharp. Pressed steel rounds the rest, else one line would part what the paint mirrors.
    /// </summary>
    private const float Sharp = 0.3f;

    /// <summary>Ends at the centre line, over rows.</summary>
    public required Profile Front { get; init; }

    public required Profile Rear { get; init; }

    public required Profile HalfWidth { get; init; }

    /// <summary>Factor of the half width, over rows.</summary>
    public required Profile Flank { get; init; }

    public required Profile Lower { get; init; }

    public required Profile Upper { get; init; }

    /// <summary>How much the middle of the deck stands above its edge.</summary>
    public required Profile Crown { get; init; }

    public Rounding FrontCorner { get; init; } = new(0.3, 3);

    public Rounding RearCorner { get; init; } = new(0.25, 3);

    /// <summary>Row with an edge; below 0: none.</summary>
    public double Crease { get; init; } = -1;

    /// <summary>On the flanks; they push along x.</summary>
    public Bulge[] Flanks { get; init; } = [];

    /// <summary>On the deck; they push upwards.</summary>
    public Bulge[] Domes { get; init; } = [];

    public required LoftGrid Grid { get; init; }

    /// <summary>Half width of the finished surface at a height of the flank.</summary>
    public float SideAt(float z, float y)
    {
        float row = Math.Clamp((y - Lower[z]) / (Upper[z] - Lower[z]), 0, 1);
        float front = Front[row], rear = Rear[row];
        float station = z > front - FrontCorner.Reach ? FrontCorner.Share(front - z)
            : z < rear + RearCorner.Reach ? 3 - RearCorner.Share(z - rear)
            : 1 + (front - FrontCorner.Reach - z) / (front - FrontCorner.Reach - rear - RearCorner.Reach);
        return At(station, row).X;
    }

    /// <summary>z of the nose or tail at a height, on the centre line.</summary>
    public float EndAt(float y, bool isFront)
    {
        float low = 0, high = 1, station = isFront ? 0 : 3;
        for (int i = 0; i < 10; i++)
        {
            float row = (low + high) / 2;
            if (At(station, row).Y < y) low = row;
            else high = row;
        }

        return At(station, high).Z;
    }

    /// <summary>Height of the deck and of its edge at a place.</summary>
    public float DeckAt(float x, float z)
    {
        float share = MathF.Min(MathF.Abs(x) / (HalfWidth[z] * Flank[1]), 1);
        float y = Upper[z] + Crown[z] * (1 - share * share);
        foreach (var dome in Domes) y += dome.At(z, MathF.Abs(x));
        return y;
    }

    /// <param name="station">0 to 1 along the front, to 2 along the side, to 3 along the rear.</param>
    /// <param name="row">0 to 1 up the flank, to 2 over the deck.</param>
    public Vector3 At(float station, float row)
    {
        if (row > 1)
        {
            var edge = Plan(station, 1);
            float x = edge.X * (2 - row);
            return new(x, DeckAt(x, edge.Y), edge.Y);
        }

        var place = Plan(station, row);
        var top = Plan(station, 1);
        float lower = Lower[Plan(station, 0).Y], height = lower + row * (DeckAt(top.X, top.Y) - lower);
        if (Flanks.Length > 0)
        {
            // Swellings belong to the side; they fade out where the surface turns to the front.
            float side = Math.Clamp(MathF.Abs(place.X) / HalfWidth[place.Y], 0, 1), share = side * side * side * MathF.Sign(place.X);
            foreach (var bulge in Flanks) place.X += bulge.At(place.Y, height) * share;
        }

        return new(place.X, height, place.Y);
    }

    public void AddTo(Bodywork body, Zone zone, Finish finish, int level)
    {
        var (rows, stations) = Grid.At(level);
        // At the crease the normals below and above differ.
        Corner[,] lower = new Corner[rows.Length, stations.Length], upper = new Corner[rows.Length, stations.Length];
        for (int r = 0; r < rows.Length; r++)
        {
            bool isCrease = MathF.Abs(rows[r] - (float)Crease) < 1e-4f;
            for (int s = 0; s < stations.Length; s++)
            {
                var place = At(stations[s], rows[r]);
                if (!isCrease)
                {
                    lower[r, s] = upper[r, s] = new(place, Normal(stations[s], rows[r]));
                    continue;
                }

                Vector3 below = Normal(stations[s], rows[r] - 2 * Near), above = Normal(stations[s], rows[r] + 2 * Near), middle = (below + above) / 2;
                lower[r, s] = new(place, Vector3.Normalize(Vector3.Lerp(middle, below, Sharp)));
                upper[r, s] = new(place, Vector3.Normalize(Vector3.Lerp(middle, above, Sharp)));
            }
        }

        for (int r = 0; r + 1 < rows.Length; r++)
        {
            for (int s = 0; s + 1 < stations.Length; s++)
            {
                Corner a = upper[r, s], b = lower[r + 1, s], c = lower[r + 1, s + 1], d = upper[r, s + 1];
                if (Vector3.DistanceSquared(a.Position, c.Position) < Vector3.DistanceSquared(b.Position, d.Position))
                {
                    body.Add(a, b, c, finish, zone);
                    body.Add(a, c, d, finish, zone);
                }
                else
                {
                    body.Add(a, b, d, finish, zone);
                    body.Add(b, c, d, finish, zone);
                }
            }
        }
    }

    private Vector3 Normal(float station, float row)
    {
        var along = At(station + Near, row) - At(station - Near, row);
        var up = At(station, row + Near) - At(station, row - Near);
        var normal = Vector3.Cross(along, up);
        if (station is <= 0 or >= 3 || row >= 2) normal.X = 0;
        return normal.LengthSquared() > 1e-16f ? Vector3.Normalize(normal) : Vector3.UnitY;
    }

    /// <summary>x and z of the flank. Beyond the centre line it goes on, mirrored.</summary>
    private Vector2 Plan(float station, float row)
    {
        float front = Front[row], rear = Rear[row], flank = Flank[row];
        float sideFront = front - FrontCorner.Reach, sideRear = rear + RearCorner.Reach;
        if (station < 1)
            return new(station * HalfWidth[sideFront] * flank, front - FrontCorner.Depth(MathF.Abs(station)));
        if (station > 2)
            return new((3 - station) * HalfWidth[sideRear] * flank, rear + RearCorner.Depth(MathF.Abs(3 - station)));
        float z = sideFront + (sideRear - sideFront) * (station - 1);
        return new(HalfWidth[z] * flank, z);
    }
}
