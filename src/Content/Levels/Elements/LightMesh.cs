using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Builds signs of light: flat sheets that are seen from both sides and may fade towards one edge.</summary>
internal sealed class LightMesh
{
    private readonly MeshBuilder builder = new();

    /// <summary>What is added from now on.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The next sheets take the colour of the sign that shows them.</summary>
    public bool IsTinted { get; set; }

    /// <summary>Metres by which the next sheets are lifted, and by how many more for each metre ahead.</summary>
    public (float Here, float Ahead) Lift { get; set; }

    /// <param name="from">First edge.</param>
    /// <param name="to">Its other end.</param>
    /// <param name="way">From there to the opposite edge.</param>
    /// <param name="cover">At the first edge, 0 to 1.</param>
    /// <param name="farCover">At the opposite edge; null: the same.</param>
    public void Sheet(Vector3 from, Vector3 to, Vector3 way, float cover, float? farCover = null)
    {
        var normal = Vector3.Normalize(Vector3.Cross(to - from, way));
        var finish = new Finish(Color) { Paint = IsTinted ? 1 : 0 };
        float far = farCover ?? cover;
        int a = Corner(from, cover), b = Corner(to, cover), c = Corner(to + way, far), d = Corner(from + way, far);
        builder.Triangle(a, b, c);
        builder.Triangle(a, c, d);
        builder.Triangle(a, c, b);
        builder.Triangle(a, d, c);

        int Corner(Vector3 place, float shown) =>
            builder.Vertex(new Vertex(place with { Y = place.Y + Lift.Here + Lift.Ahead * place.Z }, normal, finish) { Daylight = shown });
    }

    /// <summary>One solid triangle, seen only from the side from which its corners go clockwise.</summary>
    public void Side(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        var finish = new Finish(Color);
        int first = builder.Vertex(new Vertex(a, normal, finish));
        builder.Vertex(new Vertex(b, normal, finish));
        builder.Vertex(new Vertex(c, normal, finish));
        builder.Triangle(first, first + 1, first + 2);
    }

    /// <summary>A sheet that lies on the ground.</summary>
    /// <param name="across">Metres to the right, from and to.</param>
    /// <param name="along">Metres ahead, from and to.</param>
    /// <param name="height">Above the sign's own place.</param>
    public void Strip(
        (float From, float To) across, (float From, float To) along, float height, float cover, float? farCover = null)
    {
        Vector3 left = new(across.From, height, along.From), right = new(across.To, height, along.From);
        Sheet(left, right, new Vector3(0, 0, along.To - along.From), cover, farCover);
    }

    /// <summary>An arrow head on the ground that points ahead.</summary>
    public void Chevron(float ahead, float reach, float width, float height, float cover)
    {
        var tip = new Vector3(0, height, ahead);
        var thickness = new Vector3(0, 0, -width);
        Sheet(tip, new(-reach, height, ahead - reach), thickness, cover);
        Sheet(tip, new(reach, height, ahead - reach), thickness, cover);
    }

    public Mesh Build(string name) => builder.Build(name);
}
