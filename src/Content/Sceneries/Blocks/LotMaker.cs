using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>
/// Lays out a car park: an aisle leads straight in from the entry, with a row of bays on its left and one on its right. Four
/// rows have two aisles, joined in front.
/// </summary>
internal sealed class LotMaker(PlannedLot plan, BlockSide side, Func<int, bool> mustStayFree)
{
    /// <summary>Metres before the first and behind the last bay.</summary>
    private const float Front = 3, Back = 2, Edge = 1;

    /// <summary>More width for the way along the front: one turns in from the street and at once into an aisle.</summary>
    private const float TurnRoom = 3;

    /// <summary>Long vehicles turn into their bays in one go, a semi-trailer needs 40 metres for that.</summary>
    private readonly float aisle = plan.BaySize.Y switch { < 8 => 7, < 16 => 12, _ => 40 };

    private readonly List<Bay> bays = [];

    public Lot Make() => plan.Angle == 0 ? MakeAhead() : MakeRows();

    /// <summary>Bays side by side at the end of a wide drive, for long vehicles that go straight back.</summary>
    private Lot MakeAhead()
    {
        const float leastWidth = 12, onLand = 28;
        float drive = plan.Ferry > 0 ? plan.Ferry : onLand;
        float half = MathF.Max(plan.Bays * plan.BaySize.X, leastWidth) / 2 + Edge, depth = drive + plan.BaySize.Y;
        var lot = MakeLot(-half, half, depth, drive, [(new Vector2(0, 0), new Vector2(0, drive))]);
        for (int i = 0; i < plan.Bays; i++)
            Add(lot, new Vector2((i - (plan.Bays - 1) / 2f) * plan.BaySize.X, drive + plan.BaySize.Y / 2), 0);

        return lot;
    }

    private Lot MakeRows()
    {
        var (sin, cos) = MathF.SinCos(plan.Angle * MathF.PI / 180);
        float rowDepth = MathF.Round(plan.BaySize.Y * sin + plan.BaySize.X * cos, 3),
            pitch = MathF.Round(plan.BaySize.X / sin, 3);
        int aisles = (plan.Rows + 1) / 2, perRow = (plan.Bays + plan.Rows - 1) / plan.Rows;
        float front = Front + (aisles > 1 ? aisle + TurnRoom : 0), width = aisle + rowDepth * Math.Min(plan.Rows, 2);
        float depth = MathF.Max(front + perRow * pitch + Back, aisle > 12 ? 28 : aisle * 2);
        // With one row the aisle still leads straight in.
        float left = aisles == 1 ? -aisle / 2 - rowDepth : -width;
        var middles = Enumerable.Range(0, aisles).Select(i => (new Vector2(Middle(i), 0), new Vector2(Middle(i), depth - Back)));
        var lot = MakeLot(left - Edge, left + width * aisles + Edge, depth, front, [.. middles]);
        for (int row = 0; row < plan.Rows; row++)
        {
            bool isRight = row % 2 == 1;
            float x = Middle(row / 2) + (aisle + rowDepth) / 2 * (isRight ? 1 : -1);
            for (int i = 0; i < perRow && bays.Count < plan.Bays; i++)
                Add(lot, new Vector2(x, front + (i + 0.5f) * pitch), isRight ? plan.Angle : -plan.Angle);
        }

        return lot;

        float Middle(int index) => left + (aisles == 1 ? rowDepth : width * index + rowDepth) + aisle / 2;
    }

    private Lot MakeLot(float left, float right, float depth, float front, (Vector2, Vector2)[] aisles)
    {
        float way = side.WayOf(plan.At), setBack = SetBack(way, left, right);
        return new Lot
        {
            Plan = plan,
            Side = side,
            Way = way,
            EntryWidth = MathF.Min(aisle, 12),
            Left = left,
            Right = right,
            Depth = depth,
            Front = front,
            SetBack = setBack,
            Origin = side.At(way, setBack),
            Inwards = side.Inwards(way),
            Height = side.HeightAt(way) + (side.Depth > 0 ? Kerb.Height : 0),
            Bays = bays,
            Aisles = aisles
        };
    }

    /// <summary>A road that bends towards the lot must not run through it.</summary>
    private float SetBack(float way, float left, float right)
    {
        if (side.Depth > 0)
            return side.Depth;

        const float verge = 4, step = 4;
        float nearest = 0;
        Vector2 entry = side.At(way, 0), inwards = side.Inwards(way);
        for (float at = MathF.Max(way + left, 0); at < MathF.Min(way + right, side.Length); at += step)
            nearest = MathF.Max(nearest, Vector2.Dot(side.At(at, 0) - entry, inwards));

        return MathF.Round(nearest + verge, 1);
    }

    private void Add(Lot lot, Vector2 own, float turn)
    {
        var at = lot.At(own);
        int number = bays.Count + 1;
        float yaw = Bearings.Wrap(Bearings.Of(lot.Inwards) + turn);
        bays.Add(new Bay(plan.Name, number, new Vector3(at.X, lot.HeightAt(own.Y), at.Y), yaw,
            plan.BaySize.X, plan.BaySize.Y, mustStayFree(number)));
    }
}
