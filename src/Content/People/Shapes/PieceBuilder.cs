using Kerbline.Engine.Drawing;

namespace Kerbline.Content.People.Shapes;

/// <summary>
/// Models one piece of a figure, once for each distance: the same round shapes with ever fewer triangles. Its origin is the
/// joint on which it hangs.
/// </summary>
internal sealed class PieceBuilder
{
    /// <summary>Metres from which the simpler meshes serve.</summary>
    private const float MiddleFrom = 9, FarFrom = 28;

    private readonly MeshBuilder mesh = new();
    private readonly int sides;
    private readonly float ringShare;

    private PieceBuilder(int sides, float ringShare) => (this.sides, this.ringShare) = (sides, ringShare);

    /// <summary>Small things are worth their triangles.</summary>
    public bool IsNear => sides > 8;

    public bool IsFar => sides < 5;

    public Finish Finish { get => mesh.Finish; set => mesh.Finish = value; }

    public Matrix4x4 Place { get => mesh.Place; set => mesh.Place = value; }

    /// <summary>Cloth, skin or hair in the colour that its wearer has.</summary>
    /// <param name="shade">Above 1 lighter, below 1 darker than that.</param>
    public static Finish Own(float shade = 1) => new(new Color(0.6f * shade, 0.6f * shade, 0.6f * shade)) { Paint = 1 };

    public static Finish Fixed(int color) => new(Color.Hex(color));

    /// <param name="model">Adds all that belongs to the piece; called for each mesh.</param>
    /// <param name="isSmall">Not drawn from far away.</param>
    public static JointedPiece Make(string name, Action<PieceBuilder> model, bool isSmall = false)
    {
        return new JointedPiece(Build(10, 1), [new(MiddleFrom, Build(6, 0.6f)), new(FarFrom, isSmall ? null : Build(4, 0.4f))],
            Color.White);

        Mesh Build(int sides, float ringShare)
        {
            var builder = new PieceBuilder(sides, ringShare);
            model(builder);
            builder.mesh.Tidy();
            return builder.mesh.Build(name);
        }
    }

    /// <summary>
    /// Skin over rings from the lowest to the highest; the other way round it shows its inside. A ring that is given twice
    /// makes a sharp edge, one without width closes the end.
    /// </summary>
    /// <param name="square">0 is oval, 1 nearly a box.</param>
    public void Tube(ReadOnlySpan<Ring> all, float square = 0)
    {
        var rings = Thin(all);
        Skin(rings.Count, (row, angle) => rings[row].At(angle, square), row => rings[row] == rings[row + 1]);
    }

    /// <summary>A round skin of rows from the lowest to the highest.</summary>
    /// <param name="at">Place for a row and an angle in radians: 0 is the front, a quarter turn the right side.</param>
    /// <param name="isSharp">Whether a row and the next are one edge with two faces. Null: none.</param>
    public void Skin(int rows, Func<int, float, Vector3> at, Func<int, bool>? isSharp = null)
    {
        // The corners of few sides lie on the skin, so the shape would look thinner.
        Vector3 wider = IsFar ? new(1.12f, 1, 1.12f) : Vector3.One;
        float turn = IsFar ? 0.5f : 0;
        int first = mesh.Vertices.Length;
        for (int row = 0; row < rows; row++)
        {
            int below = row > 0 && isSharp?.Invoke(row - 1) != true ? row - 1 : row;
            int above = row + 1 < rows && isSharp?.Invoke(row) != true ? row + 1 : row;
            for (int side = 0; side <= sides; side++)
            {
                const float little = 0.05f;
                float angle = (side + turn) / sides * MathF.Tau;
                var place = at(row, angle);
                var up = at(above, angle) - at(below, angle);
                var normal = Vector3.Cross(at(row, angle + little) - at(row, angle - little), up);
                // An end without width looks away from the rest.
                if (normal.LengthSquared() < 1e-12f)
                    normal = new Vector3(0, at(rows - 1, 0).Y > at(0, 0).Y == above > row ? -1 : 1, 0);

                mesh.Vertex(new Vertex(place * wider, Maths.Normalized(normal), mesh.Finish));
            }
        }

        for (int row = 0; row + 1 < rows; row++)
        {
            if (isSharp?.Invoke(row) == true)
                continue;

            for (int side = 0; side < sides; side++)
            {
                int a = first + row * (sides + 1) + side, b = a + sides + 1;
                mesh.Triangle(a, b + 1, b);
                mesh.Triangle(a, a + 1, b + 1);
            }
        }
    }

    /// <summary>Something flat on the front of a tube: a shirt below an open jacket, a row of buttons.</summary>
    /// <param name="from">Height and half width at its lower end.</param>
    /// <param name="to">The same at the upper one.</param>
    public void Patch(ReadOnlySpan<Ring> rings, float square, Vector2 from, Vector2 to, float lift = 0.004f)
    {
        const int rows = 5, columns = 4;
        int first = mesh.Vertices.Length;
        for (int row = 0; row <= rows; row++)
        {
            var (height, half) = (Maths.Lerp(from.X, to.X, (float)row / rows), Maths.Lerp(from.Y, to.Y, (float)row / rows));
            for (int column = 0; column <= columns; column++)
            {
                float aside = half * (2f * column / columns - 1);
                var place = Front(rings, square, height, aside, lift);
                var right = Front(rings, square, height, aside + 0.01f, lift) - Front(rings, square, height, aside - 0.01f, lift);
                var up = Front(rings, square, height + 0.01f, aside, lift) - Front(rings, square, height - 0.01f, aside, lift);
                mesh.Vertex(new Vertex(place, Maths.Normalized(Vector3.Cross(right, up)), mesh.Finish));
            }
        }

        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                int a = first + row * (columns + 1) + column, b = a + columns + 1;
                mesh.Triangle(a, b + 1, b);
                mesh.Triangle(a, a + 1, b + 1);
            }
        }
    }

    /// <summary>A place on the front of a tube, lifted off it.</summary>
    public static Vector3 Front(ReadOnlySpan<Ring> rings, float square, float height, float aside, float lift)
    {
        int above = 1;
        while (above + 1 < rings.Length && rings[above].Height < height)
            above++;

        var (low, high) = (rings[above - 1], rings[above]);
        var ring = Ring.Mix(low, high, Maths.Share(low.Height, high.Height, height));
        float angle = MathF.Asin(Math.Clamp(aside / (ring.Side + 0.001f), -1, 1));
        return ring.At(angle, square) with { X = aside } + new Vector3(0, 0, lift);
    }

    public void Ball(Vector3 centre, float radius) => mesh.Ball(centre, radius, IsNear ? 1 : 0);

    public void Box(Vector3 centre, Vector3 size, float bevel) => mesh.Box(centre, size, IsFar ? 0 : bevel);

    public void Rod(Vector3 from, Vector3 to, float fromRadius, float toRadius) =>
        mesh.Rod(from, to, fromRadius, toRadius, Math.Max(sides / 2, 3));

    /// <summary>Leaves out the rings that would be missed least.</summary>
    private List<Ring> Thin(ReadOnlySpan<Ring> all)
    {
        List<Ring> rings = [.. all];
        for (int left = Math.Max((int)MathF.Ceiling(all.Length * ringShare), 3); rings.Count > left;)
        {
            var (least, worst) = (1, float.MaxValue);
            for (int i = 1; i + 1 < rings.Count; i++)
            {
                float loss = Loss(rings[i - 1], rings[i], rings[i + 1]);
                if (loss < worst)
                    (least, worst) = (i, loss);
            }

            rings.RemoveAt(least);
        }

        return rings;
    }

    private static float Loss(Ring below, Ring ring, Ring above)
    {
        float share = Maths.Share(below.Height, above.Height, ring.Height);
        return (MathF.Abs(Maths.Lerp(below.Side, above.Side, share) - ring.Side) +
            MathF.Abs(Maths.Lerp(below.Front, above.Front, share) - ring.Front)) * MathF.Abs(above.Height - below.Height);
    }
}
