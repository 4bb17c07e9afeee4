namespace Kerbline.Engine.Drawing;

/// <summary>Still things of one material and neighbourhood in one mesh for each detail level, in world coordinates.</summary>
internal sealed class SceneryPiece : IDrawn
{
    /// <summary>In place of the number of a part.</summary>
    public const int AllParts = -1, Letters = -2;

    private readonly Kind kind;
    private readonly Material[] materials;
    private readonly float[] steps;
    private readonly MeshBuilder?[] builders;
    private readonly Mesh?[] meshes;
    private readonly List<Range[]> members = [];
    private Bounds bounds;
    private int left;
    private bool isChanged;

    public SceneryPiece(Kind kind, IReadOnlyList<DetailLevel> levels)
    {
        this.kind = kind;
        materials = [kind.Material];
        steps = [0, .. levels.Select(level => level.From)];
        builders = new MeshBuilder?[steps.Length];
        meshes = new Mesh?[steps.Length];
    }

    public int Layer => kind.Layer;

    public bool CastsShadow => kind.Use != SceneryUse.Picture;

    public bool IsStill => true;

    public Bounds Bounds
    {
        get
        {
            // Once a frame, however many members have left: a whole scene may go in one go.
            if (isChanged) TakeOver();
            return bounds;
        }
    }

    /// <summary>Returns the member's number for <see cref="Remove"/>.</summary>
    /// <param name="part">Part of the meshes that has this material.</param>
    public int Add(in Matrix4x4 toWorld, Color tint, int part, TriangleMesh finest, IReadOnlyList<DetailLevel> levels)
    {
        var ranges = new Range[steps.Length];
        for (int i = 0; i < steps.Length; i++)
        {
            var mesh = i == 0 ? finest : levels[i - 1].Mesh?.Made;
            if (mesh == null || part >= mesh.PartCount) continue;

            var builder = builders[i] ??= new MeshBuilder();
            int start = builder.Indices.Length;
            var (first, count) = part switch
            {
                AllParts => (0, mesh.Letters.Start),
                Letters => mesh.Letters,
                _ => mesh.Part(part)
            };
            builder.Place = toWorld;
            Add(builder, mesh.Vertices, mesh.Indices.Slice(first, count), tint);
            ranges[i] = start..builder.Indices.Length;
        }

        members.Add(ranges);
        return members.Count - 1;
    }

    public void Finish()
    {
        left = members.Count;
        for (int i = 0; i < steps.Length; i++)
        {
            meshes[i] = builders[i]?.Build("Scenery");
            builders[i] = null;
        }

        MeasureBounds();
        DrawnThings.Add(this);
    }

    public void Remove(int member)
    {
        if (--left == 0)
        {
            DrawnThings.Remove(this);
            return;
        }

        for (int i = 0; i < steps.Length; i++)
        {
            // Triangles whose corners are all the same draw nothing.
            if (meshes[i] is { } mesh) mesh.EditIndices()[members[member][i]].Clear();
        }

        isChanged = true;
    }

    public void List(ISet<Mesh> meshes, ISet<Material> materials)
    {
        materials.UnionWith(this.materials);
        foreach (var mesh in this.meshes)
        {
            if (mesh != null) meshes.Add(mesh);
        }
    }

    public void Draw(DrawList list)
    {
        if (list.ForShadow ? kind.Use == SceneryUse.Picture : kind.Use == SceneryUse.Shadow) return;
        float distance = Vector3.Distance(list.Eye, Vector3.Clamp(list.Eye, bounds.Min, bounds.Max));
        int level = steps.Length - 1;
        while (level > 0 && distance < steps[level]) level--;
        if (meshes[level] is { } mesh) list.Add(mesh, materials, new Placing(Matrix4x4.Identity));
    }

    /// <summary>Takes only the vertices that the triangles use.</summary>
    private static void Add(MeshBuilder builder, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> triangles, Color tint)
    {
        var taken = new int[vertices.Length];
        Span<int> corners = stackalloc int[3];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            for (int k = 0; k < 3; k++)
            {
                ref int place = ref taken[triangles[i + k]];
                if (place == 0) place = 1 + builder.Vertex(Painted(vertices[triangles[i + k]], tint));
                corners[k] = place - 1;
            }

            builder.Triangle(corners[0], corners[1], corners[2]);
        }
    }

    /// <summary>
    /// Darkens painted parts so that they look with a white tint as they did with their own. The shading takes both colours
    /// squared, the painted share 2.8 times as bright.
    /// </summary>
    private static Vertex Painted(in Vertex vertex, Color tint)
    {
        float paint = vertex.Finish.Paint;
        if (paint <= 0 || tint == Color.White) return vertex;

        var color = vertex.Finish.Color;
        color = color with { R = color.R * Factor(tint.R), G = color.G * Factor(tint.G), B = color.B * Factor(tint.B) };
        return vertex with { Finish = vertex.Finish with { Color = color } };

        float Factor(float tint) => MathF.Sqrt((1 - paint + 2.8f * paint * tint * tint) / (1 + 1.8f * paint));
    }

    private void TakeOver()
    {
        isChanged = false;
        DrawnThings.StillChanged();
        foreach (var mesh in meshes) mesh?.Changed(mesh.Vertices.Length, mesh.Indices.Length);
    }

    private void MeasureBounds()
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var mesh in meshes)
        {
            if (mesh == null) continue;
            min = Vector3.Min(min, mesh.Bounds.Min);
            max = Vector3.Max(max, mesh.Bounds.Max);
        }

        bounds = min.X > max.X ? default : Bounds.FromCorners(min, max);
    }

    /// <summary>Models with equal ones share a piece.</summary>
    /// <param name="Steps">Distances of the detail levels.</param>
    /// <param name="HasLetters">They have a piece of their own.</param>
    public readonly record struct Kind(Material Material, int Layer, SceneryUse Use, Vector3 Cell, string Steps, bool HasLetters);
}
