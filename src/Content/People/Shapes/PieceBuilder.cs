using Kerbline.Engine.Drawing;

namespace Kerbline.Content.People.Shapes;

/// <summary>
/// Models one piece of a figure, once for each distance: the same round shapes with ever fewer triangles. Its origin is the joint on
/// which it hangs.
/// </summary>
internal sealed class PieceBuilder
{
    /// <summary>Metres from which the simpler meshes serve.</summary>
    private const float MiddleFrom = 13, FarFrom = 36;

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
        return new JointedPiece(Build(12, 1), [new(MiddleFrom, Build(7, 0.7f)), new(FarFrom, isSmall ? null : Build(4, 0.4f))],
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
    /// Skin over rings from the lowest to the highest; the other way round it shows its inside. A ring that is given twice makes a sharp
    /// edge, one without width closes the end.
    /// </summary>
    /// <param name="square">0 is oval, 1 nearly a box.</param>
    public void Tube(ReadOnlySpan<Ring> all, float square = 0)
    {
        var rings = Thin(all);
        // The corners of few sides lie on the oval, so the shape would look thinner.
        float wider = IsFar ? 1.12f : 1, turn = IsFar ? 0.5f : 0;
        int first = mesh.Vertices.Length;
        for (int i = 0; i < rings.Count; i++)
        {
            for (int side = 0; side <= sides; side++)
            {
                float angle = (side + turn) / sides * MathF.Tau;
                mesh.Vertex(new Vertex(At(rings[i], angle), NormalAt(i, angle), mesh.Finish));
            }
        }

        for (int i = 0; i + 1 < rings.Count; i++)
        {
            if (rings[i] == rings[i + 1])
                continue;

            for (int side = 0; side < sides; side++)
            {
                int a = first + i * (sides + 1) + side, b = a + sides + 1;
                if (rings[i + 1].Side > 0)
                    mesh.Triangle(a, b + 1, b);
                if (rings[i].Side > 0)
                    mesh.Triangle(a, a + 1, b + 1);
            }
        }

        Vector3 At(Ring ring, float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            float out_ = wider;
            if (square > 0)
                out_ *= Maths.Lerp(1, 1 / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)), square);

            return new Vector3(sin * ring.Side * out_, ring.Height, cos * ring.Front * out_ + ring.Ahead);
        }

        Vector3 NormalAt(int i, float angle)
        {
            int below = i > 0 && rings[i - 1] != rings[i] ? i - 1 : i, above = i + 1 < rings.Count && rings[i + 1] != rings[i] ? i + 1 : i;
            if (rings[i].Side <= 0)
                return (above > i) == (rings[^1].Height > rings[0].Height) ? -Vector3.UnitY : Vector3.UnitY;

            const float little = 0.05f;
            var around = At(rings[i], angle + little) - At(rings[i], angle - little);
            return Maths.Normalized(Vector3.Cross(around, At(rings[above], angle) - At(rings[below], angle)));
        }
    }

    public void Ball(Vector3 centre, float radius) => mesh.Ball(centre, radius, IsNear ? 2 : IsFar ? 0 : 1);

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
