using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// How high the <see cref="OpaqueWalls"/> of a town reach in one picture, column by column and for growing distances: what stays below
/// is hidden. Columns are as narrow as pixels, so that nothing is missed through a gap.
/// </summary>
internal sealed class Horizon
{
    private const int Columns = 1536;

    /// <summary>Four distances between each and its double, from <see cref="Nearest"/> to 2 km.</summary>
    private const int Distances = 48, Fineness = 21;

    /// <summary>Metres ahead of the camera.</summary>
    private const float Nearest = 0.5f;

    /// <summary>Half the width of the picture one metre ahead; whoever looks down more steeply sees over the roofs.</summary>
    private const float Widest = 4;

    /// <summary>Rise for each metre ahead, to the top of the highest wall up to that distance.</summary>
    private readonly float[] rises = new float[Distances * Columns];

    private Vector3 eye;
    private Vector2 ahead, aside;
    private float reach;
    private bool isUsed;

    public void Begin(in Viewpoint view, IReadOnlyList<OpaqueWalls> towns)
    {
        isUsed = towns.Count > 0 && Look(view);
        if (!isUsed)
            return;

        Array.Fill(rises, float.NegativeInfinity);
        for (int i = 0; i < towns.Count; i++)
        {
            var walls = towns[i].Walls;
            for (int k = 0; k < walls.Count; k++)
                Add(walls[k]);
        }

        Spread();
    }

    /// <summary>Whether walls hide the whole box.</summary>
    public bool Hides(in Bounds box)
    {
        if (!isUsed)
            return false;

        var way = new Vector2(box.Centre.X - eye.X, box.Centre.Z - eye.Z);
        var half = new Vector2(box.Size.X, box.Size.Z) / 2;
        float distance = Vector2.Dot(way, ahead), depth = Vector2.Dot(half, Vector2.Abs(ahead));
        if (distance - depth <= Nearest)
            return false;

        float left = float.MaxValue, right = float.MinValue;
        for (int corner = 0; corner < 4; corner++)
        {
            var at = way + half * new Vector2((corner & 1) * 2 - 1, (corner & 2) - 1);
            float place = Vector2.Dot(at, aside) / Vector2.Dot(at, ahead);
            (left, right) = (Math.Min(left, place), Math.Max(right, place));
        }

        return Hides(left, right, distance - depth, distance + depth, box.Centre.Y + box.Size.Y / 2 - eye.Y);
    }

    public bool Hides(Vector3 centre, float radius) => isUsed && Hides(new Bounds(centre, new Vector3(2 * radius)));

    private static int StepOf(float distance) =>
        Math.Clamp((BitConverter.SingleToInt32Bits(distance) - BitConverter.SingleToInt32Bits(Nearest)) >> Fineness, 0, Distances - 1);

    private bool Look(in Viewpoint view)
    {
        eye = view.Eye;
        ahead = new Vector2(view.Forward.X, view.Forward.Z);
        if (view.IsFlat || ahead.Length() < 0.1f)
            return false;

        ahead = Vector2.Normalize(ahead);
        aside = new Vector2(ahead.Y, -ahead.X);
        reach = 0;
        for (int corner = 0; corner < 4; corner++)
        {
            // Of the picture, one metre ahead.
            float x = ((corner & 1) * 2 - 1 - view.Projection.M31) / view.Projection.M11, y = ((corner & 2) - 1 - view.Projection.M32) / view.Projection.M22;
            var way = view.Forward + view.Right * x + view.Up * y;
            var level = new Vector2(way.X, way.Z);
            float distance = Vector2.Dot(level, ahead);
            reach = distance <= 0 ? float.MaxValue : Math.Max(reach, Math.Abs(Vector2.Dot(level, aside)) / distance);
            if (reach > Widest)
                return false;
        }

        return true;
    }

    private void Add(in OpaqueWall wall)
    {
        Vector2 place = new(eye.X, eye.Z), from = wall.From - place, to = wall.To - place;
        float height = wall.Top - eye.Y;
        // From within a house nothing is hidden; from above also its far walls count.
        if (height >= 0 && from.X * to.Y - from.Y * to.X >= 0)
            return;

        float near = Vector2.Dot(from, ahead), far = Vector2.Dot(to, ahead);
        if (near <= Nearest && far <= Nearest)
            return;

        if (near < Nearest)
            (from, near) = (Vector2.Lerp(from, to, (Nearest - near) / (far - near)), Nearest);
        else if (far < Nearest)
            (to, far) = (Vector2.Lerp(to, from, (Nearest - far) / (near - far)), Nearest);

        // In the picture a straight line stays straight, and one by distance grows evenly along it.
        float start = ColumnOf(Vector2.Dot(from, aside) / near), end = ColumnOf(Vector2.Dot(to, aside) / far);
        float closeness = 1 / near, endCloseness = 1 / far;
        if (start > end)
            (start, end, closeness, endCloseness) = (end, start, endCloseness, closeness);

        const float joint = 0.01f; // neighbours share their corners, give or take a rounding error
        int first = Math.Max((int)MathF.Ceiling(start - joint), 0), last = Math.Min((int)MathF.Floor(end + joint), Columns - 1);
        float growth = end > start ? (endCloseness - closeness) / (end - start) : 0;
        closeness += growth * (first - start);
        for (int column = first; column <= last; column++, closeness += growth)
        {
            int step = StepOf(1 / closeness) + 1;
            if (step >= Distances)
                continue;

            ref float rise = ref rises[step * Columns + column];
            rise = Math.Max(rise, height * closeness);
        }
    }

    /// <summary>What a near wall hides is also hidden farther away.</summary>
    private void Spread()
    {
        var all = MemoryMarshal.Cast<float, Vector128<float>>(rises.AsSpan());
        int row = Columns / Vector128<float>.Count;
        for (int i = row; i < all.Length; i++)
            all[i] = Vector128.Max(all[i], all[i - row]);
    }

    /// <summary>A column stands for the place in its middle.</summary>
    private float ColumnOf(float place) => (place / reach + 1) * (Columns / 2f) - 0.5f;

    private bool Hides(float left, float right, float near, float far, float height)
    {
        int first = Math.Max((int)MathF.Floor(ColumnOf(left)), 0), last = Math.Min((int)MathF.Ceiling(ColumnOf(right)), Columns - 1);
        if (first > last) // beside the picture
            return false;

        float rise = height / (height > 0 ? near : far);
        foreach (float hidden in rises.AsSpan(StepOf(near) * Columns, Columns)[first..(last + 1)])
        {
            if (hidden < rise)
                return false;
        }

        return true;
    }
}
