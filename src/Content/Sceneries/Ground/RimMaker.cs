using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Kerbs and pavements round a block; in the country the grassy edges of the roads.</summary>
internal sealed class RimMaker(GroundMesh ground)
{
    /// <summary>From the kerb, with heights; wheels need a gentler edge than eyes.</summary>
    private const float SeenEdge = 0.04f, SolidEdge = 0.2f, RampDepth = 0.9f, RampFoot = 0.015f;

    private const float WallShade = 1.2f;

    /// <summary>Where a pavement ends in the country it lies as low as the verge: at the kerb and behind.</summary>
    private const float EndFront = -0.01f, EndBack = -0.1f;

    /// <summary>A dark band of small stones along the kerb, where lamps and signs stand.</summary>
    private const float SettsTo = 0.85f;

    /// <summary>Metres by which verges reach below a road: in bends its edge is cut elsewhere than theirs.</summary>
    private const float Overlap = 0.12f;

    /// <summary>Metres from the edge of the road to the end of a bridge.</summary>
    public const float BridgeEdge = 1;

    /// <param name="isBuilt">Walls stand behind the pavement.</param>
    /// <param name="isLevel">The land behind lies as high as the pavement.</param>
    public void Make(Rim rim, Func<int, bool> isBuilt, bool isLevel)
    {
        for (int i = 0; i < rim.Count; i++)
        {
            int next = (i + 1) % rim.Count;
            if (rim.HasPavement(i) && rim.HasPavement(next))
                AddPavement(rim, i, next, isBuilt(i) ? 0.62f : 0.95f, isLevel);
            else
                AddVerge(rim, i, next);
            if (rim.Bays(i) > 0 || rim.Bays(next) > 0)
                AddBays(rim, i, next);
        }
    }

    private void AddPavement(Rim rim, int i, int next, float shade, bool isLevel)
    {
        bool isEntry = rim.IsEntry(i) && rim.IsEntry(next);
        Vector3 foot = Foot(i), nextFoot = Foot(next), edge = Edge(i, SeenEdge), nextEdge = Edge(next, SeenEdge);
        Vector3 top = Top(i), nextTop = Top(next), far = Far(i, -WallShade), nextFar = Far(next, -WallShade), back = Far(i, 0),
            nextBack = Far(next, 0);
        var (kerb, slabs) = isEntry ? (Cover.Lot, Cover.Lot) : (Cover.Kerb, Cover.Slabs);
        // The block lies on the left, so from the kerb inwards corners run anticlockwise.
        ground.Show(kerb, foot, nextFoot, nextEdge, edge, new(0.7f, 0.7f, 1, 1));
        ground.Show(kerb, edge, nextEdge, nextTop, top, new(1, 1, 0.96f, 0.96f));
        if (isEntry)
        {
            ground.Show(slabs, top, nextTop, nextFar, far, Vector4.One);
        }
        else
        {
            Vector3 band = Band(i), nextBand = Band(next);
            ground.Show(Cover.Setts, top, nextTop, nextBand, band, Vector4.One);
            ground.Show(slabs, band, nextBand, nextFar, far, Vector4.One);
        }

        ground.Show(slabs, far, nextFar, nextBack, back, new(1, 1, isEntry ? 1 : shade, isEntry ? 1 : shade));

        var kind = isEntry ? GroundKind.Asphalt : GroundKind.Concrete;
        Vector3 solidEdge = isEntry ? top : Edge(i, SolidEdge), nextSolidEdge = isEntry ? nextTop : Edge(next, SolidEdge);
        ground.Solid(kind, foot, nextFoot, nextSolidEdge, solidEdge);
        ground.Solid(kind, solidEdge, nextSolidEdge, nextBack, back);

        // Land that lies lower must not show a gap.
        if (!isLevel)
        {
            ground.Show(Cover.Kerb, back, nextBack, Far(next, 0.02f) - new Vector3(0, 0.6f, 0),
                Far(i, 0.02f) - new Vector3(0, 0.6f, 0), new(0.8f));
        }

        Vector3 Foot(int at) => Place(rim, at, 0, 0);
        Vector3 Edge(int at, float metres) => Paved(at, metres, rim.IsEntry(at) ? RampFoot : Kerb.Height);
        Vector3 Top(int at) => Paved(at, rim.IsEntry(at) ? RampDepth : Kerb.Width + 0.02f, Kerb.Height);
        Vector3 Band(int at) => rim.IsEntry(at) ? Top(at) : Paved(at, SettsTo, Kerb.Height);
        Vector3 Far(int at, float metres) => Place(rim, at, metres, rim.IsOpenEnd(at) ? EndBack : Kerb.Height, fromBack: true);
        Vector3 Paved(int at, float metres, float height) => Place(rim, at, metres, rim.IsOpenEnd(at) ? EndFront : height);
    }

    /// <summary>The road is wider there.</summary>
    private void AddBays(Rim rim, int i, int next)
    {
        Vector3 foot = Place(rim, i, 0, 0), nextFoot = Place(rim, next, 0, 0);
        Vector3 road = Place(rim, i, -rim.Bays(i), 0), nextRoad = Place(rim, next, -rim.Bays(next), 0);
        ground.Show(Cover.Road, road, nextRoad, nextFoot, foot, new(0.9f, 0.9f, 0.9f, 0.9f));
        ground.Solid(GroundKind.Asphalt, road, nextRoad, nextFoot, foot);
    }

    /// <summary>
    /// It dives below the land, so that no gap shows where the land is not quite level. A bridge ends in a wall.
    /// </summary>
    private void AddVerge(Rim rim, int i, int next)
    {
        bool isBridge = rim.IsBridge(i) && rim.IsBridge(next);
        bool hasDitch = rim.Ditch(i) + rim.Ditch(next) > 0;
        var (steps, nextSteps) = (Steps(i), Steps(next));
        bool isEndOfBank = HasBank(i) != HasBank(next);
        for (int k = 0; k + 1 < steps.Length; k++)
        {
            var cover = isBridge ? Cover.Kerb : ground.IsWinter ? Cover.Bank : k == 0 ? Cover.Gravel : hasDitch && k == 3 ? Cover.Clover : Cover.Meadow;
            Vector3 a = Step(i, steps[k]), b = Step(next, nextSteps[k]), c = Step(next, nextSteps[k + 1]),
                d = Step(i, steps[k + 1]);
            ground.Show(cover, a, b, c, d, Vector4.One, isEndOfBank);
            ground.Solid(cover.Kind, Firm(a, i), Firm(b, next), Firm(c, next), Firm(d, i));
        }

        // Wheels sink into a bank of snow, which slows a car down and does not stop it like a wall.
        Vector3 Firm(Vector3 place, int at)
        {
            const float firmShare = 0.45f;
            float height = place.Y - rim.HeightAt(at);
            return !isBridge && ground.IsWinter && height > 0 ? place with { Y = rim.HeightAt(at) + height * firmShare } : place;
        }

        (float Metres, float Height)[] Steps(int at) => rim.IsBridge(at)
            ? [(0, 0), (0.5f, 0.02f), (BridgeEdge - 0.1f, 0.02f), (BridgeEdge, 0.02f), (BridgeEdge + 0.05f, rim.IsHigh(at) ? -1.5f : Brook.Bed - 0.5f)]
            : HasBank(at) ? [(0, 0), (0.45f, 0.06f), (1.15f, 0.62f), (2.1f, 0.66f), (5.5f, -0.5f)]
            : hasDitch ? [(-Overlap, -0.012f), (0.5f, -0.03f), Sunk(at, 1.3f, -0.06f, -0.06f),
                Sunk(at, Ditches.Middle - 0.35f, -0.10f, -Ditches.Depth), Sunk(at, Ditches.Middle + 0.35f, -0.15f, -Ditches.Depth),
                Sunk(at, Ditches.End + 0.1f, -0.32f, -0.17f), (5, -0.4f), (5.5f, -1)]
            : [(-Overlap, -0.012f), (0.5f, -0.03f), (3, -0.12f), (5, -0.4f), (5.5f, -1)];

        // Without a ditch it lies on the usual verge.
        (float, float) Sunk(int at, float metres, float verge, float ditch) => (metres, verge + (ditch - verge) * rim.Ditch(at));

        bool HasBank(int at) => ground.IsWinter && !rim.IsBridge(at) && !rim.IsEntry(at) && rim.IsAlong(at);

        // Where the land rises at once the verge follows it, or one would look below the land.
        Vector3 Step(int at, (float Metres, float Height) step)
        {
            const float below = 0.17f, dive = 5;
            bool isUnderLand = !rim.IsBridge(at) && !HasBank(at) && step.Metres >= LandMaker.EdgeOf(rim, at) && step.Metres < dive;
            float land = isUnderLand ? ground.Terrain.HeightAt(rim.At(at, step.Metres)) + Bulge(at, step.Metres) - rim.HeightAt(at) - below : step.Height;
            return Place(rim, at, step.Metres, MathF.Max(step.Height, land));
        }

        // The land has more corners than the verge, and may be higher between two of these.
        float Bulge(int at, float metres)
        {
            float most = 0, height = ground.Terrain.HeightAt(rim.At(at, metres));
            foreach (int other in (ReadOnlySpan<int>)[(at + rim.Count - 1) % rim.Count, (at + 1) % rim.Count])
            {
                Vector2 from = rim.At(at, metres), to = rim.At(other, metres);
                float end = ground.Terrain.HeightAt(to);
                for (float share = 0.25f; share < 1; share += 0.25f)
                    most = MathF.Max(most, ground.Terrain.HeightAt(Vector2.Lerp(from, to, share)) - float.Lerp(height, end, share));
            }

            return most;
        }
    }

    private static Vector3 Place(Rim rim, int index, float metres, float height, bool fromBack = false)
    {
        var at = rim.At(index, metres, fromBack);
        return new Vector3(at.X, rim.HeightAt(index) + height, at.Y);
    }
}
