using System.Runtime.InteropServices;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// Collects the meshes of one picture. Whatever has the same mesh and material goes to the graphics card in one call, so adding
/// the copies one by one costs nothing more. Allocates only while it grows.
/// </summary>
internal sealed class DrawList
{
    /// <summary>Pictures after which a batch that nobody uses is dropped, with its hold on the mesh.</summary>
    private const int patience = 300;

    /// <summary>Metres over the ground from which the camera is among lamps and traffic lights.</summary>
    private const float lampHeight = 4;

    private static readonly Comparison<Batch> byDrawing = Compare;

    private readonly Dictionary<Key, Batch> known = [];
    private readonly List<Batch> batches = [];
    private readonly TriangleMesh square = MakeSquare();
    private readonly Horizon horizon = new();
    private Placing[] copies = new Placing[256];
    private Viewpoint view, seer;
    private Vector3 toSun;
    private Material? replacement;
    private long picture;

    /// <summary>In place of a detail level: the thing is in the way, see <see cref="IsInTheWay(Vector3, float)"/>.</summary>
    private const int Gone = int.MaxValue;

    /// <summary>See <see cref="Placing.Pattern"/>, for what is added now.</summary>
    private int pattern;

    /// <summary>What a scene showed must not stay in memory after it.</summary>
    public DrawList() => Scenes.SceneUnloaded += _ => known.Clear();

    /// <summary>The camera's place and axes; also while its shadow map is drawn.</summary>
    public Vector3 Eye => view.Eye;

    public Vector3 Right => view.Right;

    public Vector3 Up => view.Up;

    public Vector3 Forward => view.Forward;

    /// <summary>Left and right have changed places in the picture.</summary>
    public bool IsMirrored => view.IsMirrored;

    public DrawPurpose Purpose { get; private set; }

    /// <summary>The picture shows only which places the sun reaches. Glows, marks and see-through things stay out.</summary>
    public bool ForShadow => Purpose == DrawPurpose.Shadow;

    /// <summary>For shadows: only what stands still, in place of only what may move.</summary>
    public bool IsStill { get; private set; }

    /// <summary>For the main camera, unless it has just jumped elsewhere.</summary>
    public bool SoftensChanges { get; set; }

    /// <inheritdoc cref="Camera.ClearWay"/>
    public float ClearWay { get; set; }

    /// <summary>World to the map of the sun's shadows, -1 to 1. Null: there are none.</summary>
    public Matrix4x4? Shadows { get; set; }

    /// <summary>Pixels from the bottom to the top of the picture.</summary>
    public int PixelHeight { get; private set; }

    /// <summary>Above 1 finer meshes reach farther.</summary>
    public float Detail { get; private set; } = 1;

    /// <summary>In the order of drawing, after <see cref="End"/>.</summary>
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);

    /// <param name="replacement">In place of all materials, if not null.</param>
    public void Begin(in Viewpoint view, DrawPurpose purpose, int pixelHeight, float detail, Material? replacement = null)
    {
        this.view = view;
        this.replacement = replacement;
        (Purpose, PixelHeight, Detail) = (purpose, pixelHeight, detail);
        (SoftensChanges, ClearWay, Shadows) = (false, 0, null);
        batches.Clear();
        picture++;
        if (purpose == DrawPurpose.Camera)
            horizon.Begin(view, OpaqueWalls.Working);
    }

    /// <summary>
    /// The same for a shadow map. Of what may move only that counts which throws its shadow into a camera's picture; what stands still
    /// must also be there when the camera has turned.
    /// </summary>
    /// <param name="camera">Whose picture it is.</param>
    public void BeginShadow(in Viewpoint view, int pixelHeight, float detail, in Viewpoint camera, Vector3 toSun, bool isStill)
    {
        IsStill = isStill;
        Begin(view, DrawPurpose.Shadow, pixelHeight, detail);
        (seer, this.toSun) = (camera, Vector3.Normalize(toSun));
    }

    /// <summary>Width of one pixel at a place, in metres.</summary>
    public float PixelWidth(Vector3 place)
    {
        float half = 1 / Math.Abs(view.Projection.M22);
        return 2 * half * (view.IsFlat ? 1 : Math.Max(Vector3.Dot(place - Eye, Forward), 0.01f)) / PixelHeight;
    }

    /// <summary>For things that hold many small ones; the box of the whole thing was tested before.</summary>
    public bool Sees(Vector3 centre, float radius) =>
        view.Sees(centre, radius) && (ForShadow ? CountsAsShadow(centre, radius) : Purpose != DrawPurpose.Camera || !horizon.Hides(centre, radius));

    /// <summary>Houses stand before the whole box.</summary>
    public bool IsHidden(in Bounds box) => Purpose == DrawPurpose.Camera && horizon.Hides(box);

    /// <summary>Whether the shadow of what was found in the map is worth drawing.</summary>
    public bool CountsAsShadow(Vector3 centre, float radius)
    {
        // The land may fall off behind a thing; under a low sun only haze would show so long a shadow.
        const float slope = 6, longest = 150, seenFrom = 45;
        float reach = Math.Min((2 * radius + slope) / Math.Max(toSun.Y, 0.01f), longest);
        return Vector3.Distance(centre, Eye) < seenFrom * radius && (IsStill || seer.Sees(centre, radius, -toSun * reach));
    }

    /// <summary>The mesh for the distance between eye and place, see <see cref="Model.Levels"/>.</summary>
    /// <param name="limit">See <see cref="Model.DetailLimit"/>.</param>
    public Mesh? Choose(Mesh? finest, IReadOnlyList<DetailLevel> levels, Vector3 place, float limit = float.PositiveInfinity) =>
        MeshOf(finest, levels, FindLevel(levels, place, limit));

    /// <summary>The same, put into the picture. Where levels have just changed, the new one comes softly; what is in the way goes so.</summary>
    /// <param name="change">Kept by the thing that is drawn.</param>
    public void AddLevel(
        Mesh? finest, IReadOnlyList<DetailLevel> levels, IReadOnlyList<Material> materials, in Placing copy, ref LevelChange change,
        float limit = float.PositiveInfinity, bool isInTheWay = false)
    {
        int level = isInTheWay ? Gone : FindLevel(levels, copy.Position, limit);
        int quarters = SoftensChanges && (levels.Count > 0 || ClearWay > 0) ? change.Follow(level, Clock.FrameCount, Clock.RealNow) : 0;
        if (quarters > 0 && MeshOf(finest, levels, change.Before) is { } old)
        {
            pattern = quarters + Placing.OtherPixels;
            Add(old, materials, copy);
        }

        pattern = quarters;
        if (MeshOf(finest, levels, level) is { } mesh)
            Add(mesh, materials, copy);

        pattern = 0;
    }

    /// <summary>
    /// Of something in the way, what the vehicle could run into: nobody would look for it in a place that seems to be empty.
    /// </summary>
    public void AddFoot(Mesh mesh, IReadOnlyList<Material> materials, in Placing copy)
    {
        pattern = Placing.OnlyFoot;
        Add(mesh, materials, copy);
        pattern = 0;
    }

    /// <summary>Right before the lens, so that it hides the vehicle. What the camera passes by does not.</summary>
    /// <param name="place">Where it stands.</param>
    /// <param name="top">Its highest point over the world's zero: what lies lower than all of the clear way hides nothing.</param>
    public bool IsInTheWay(Vector3 place, float top)
    {
        if (ClearWay <= 0 || top < Eye.Y + Forward.Y * ClearWay)
            return false;

        const float passed = 1.5f, lampArm = 5; // metres: aside, and from the post
        const float beforeVehicle = 0.75f; // share of the clear way
        const float inner = 0.6f; // metres aside for each ahead: where the driver looks
        var way = place - Eye;
        float distance = new Vector2(way.X, way.Z).Length();
        bool isAmongLamps = -way.Y > lampHeight && distance < lampArm;
        return distance < beforeVehicle * ClearWay
            && (MathF.Abs(Vector3.Dot(way, Right)) <= MathF.Max(passed, inner * distance) || isAmongLamps);
    }

    /// <summary>The same for a post that holds something over the road, which hides things from whoever looks from as high.</summary>
    /// <param name="arm">From its foot to below what it holds; 0: it holds nothing.</param>
    public bool IsInTheWay(Vector3 foot, Vector3 arm, float top) =>
        IsInTheWay(foot, top) || arm != Vector3.Zero && Eye.Y - foot.Y > lampHeight && IsInTheWay(foot + arm, top);

    /// <param name="materials">One for each part of the mesh; missing ones repeat the last.</param>
    public void Add(Mesh mesh, IReadOnlyList<Material> materials, in Placing copy)
    {
        var triangles = mesh.Drawn;
        if (materials.Count == 0 || triangles.Indices.IsEmpty)
            return;

        bool isMirrored = copy.IsMirrored;
        float distance = Vector3.Distance(copy.Position, Eye);
        if (ForShadow && materials.Count == 1)
        {
            if (KindOf(materials[0], triangles) < SurfaceKind.SoftShadow)
                Open(triangles, Batch.WholeMesh, null, SurfaceKind.Solid, isMirrored, 0).Add(distance) = copy;

            return;
        }

        for (int part = 0; part < triangles.PartCount; part++)
        {
            if (triangles.Part(part).Count == 0)
                continue;

            var material = replacement ?? materials[Math.Min(part, materials.Count - 1)];
            var kind = KindOf(material, triangles);
            if (ForShadow)
            {
                if (kind < SurfaceKind.SoftShadow)
                    Open(triangles, part, null, SurfaceKind.Solid, isMirrored, 0).Add(distance) = copy;

                continue;
            }

            int shown = HasPattern(kind) ? pattern : 0;
            if (shown == 0 && pattern == Placing.OnlyFoot)
                continue;

            if (shown == 0 && kind is SurfaceKind.Leaves or SurfaceKind.Ground && IsBeyondShadows(copy.Ball(triangles.Bounds)))
                kind = kind == SurfaceKind.Leaves ? SurfaceKind.FarLeaves : SurfaceKind.FarGround;

            ref var added = ref Open(triangles, part, material, kind, isMirrored, material.Order, shown > 0).Add(distance);
            added = copy;
            added.Wear(material);
            if (shown > 0)
                added.Pattern = shown;
        }

        if (!ForShadow && replacement == null && triangles.Letters.Count > 0 && pattern != Placing.OnlyFoot)
            AddLetters(triangles, materials[0], copy, isMirrored, distance);
    }

    /// <summary>Many copies in one go.</summary>
    public void Add(Mesh mesh, IReadOnlyList<Material> materials, ReadOnlySpan<Placing> copies)
    {
        foreach (ref readonly var copy in copies)
            Add(mesh, materials, copy);
    }

    /// <summary>A soft round shine that faces the camera.</summary>
    /// <param name="color">What is added in the middle, 1 for a white pixel; more makes the spot broader.</param>
    public void AddShine(Vector3 place, float radius, Vector3 color)
    {
        if (ForShadow)
            return;

        // A little towards the eye, or the lamp itself would cut the spot in half.
        var towards = Eye - place;
        float distance = towards.Length();
        var front = distance > 0.4f ? place + towards * (0.35f / distance) : place;
        var toWorld = new Matrix4x4(
            Right.X * radius, Right.Y * radius, Right.Z * radius, 0, 0, 0, 0, 0,
            Up.X * radius, Up.Y * radius, Up.Z * radius, 0, front.X, front.Y, front.Z, 1);
        float strongest = Math.Max(Math.Max(color.X, color.Y), Math.Max(color.Z, 0.001f));
        Open(square, 0, null, SurfaceKind.Shine, false, Material.Blended).Add(distance) = new Placing(toWorld)
        {
            Tint = new Color(color.X / strongest, color.Y / strongest, color.Z / strongest),
            Intensity = strongest,
        }.Bare();
    }

    /// <summary>A dark patch with soft edges, level in the axes of the matrix.</summary>
    /// <param name="size">Metres along x and z, to the middle of the edge.</param>
    public void AddSoftShadow(in Matrix4x4 toWorld, Vector2 size, float edge, float darkness)
    {
        if (Purpose != DrawPurpose.Camera)
            return;

        const float lift = 0.03f; // above the ground and what is painted on it
        var scale = Matrix4x4.CreateScale((size.X + edge) / 2, 1, (size.Y + edge) / 2) * Matrix4x4.CreateTranslation(0, lift, 0);
        Open(square, 0, null, SurfaceKind.SoftShadow, false, 0).Add(Vector3.Distance(toWorld.Translation, Eye)) =
            new Placing(scale * toWorld)
            {
                Glow = default(GlowLevels).With(GlowChannel.Own5, edge / 2.55f).With(GlowChannel.Own6, darkness),
            }.Bare();
    }

    /// <summary>
    /// One invisible copy of every kind of surface. A program is only really compiled when it first draws, which would make the game
    /// stumble at the first spark.
    /// </summary>
    public void AddOneOfEach()
    {
        foreach (var shading in Enum.GetValues<Shading>())
            Add(square, [new Material(shading)], default);

        Add(square, [new Material(Shading.Textured) { Order = Material.CutOuts }], default);
        pattern = 1;
        foreach (var shading in Enum.GetValues<Shading>())
            Add(square, [new Material(shading)], default);

        pattern = 0;
        if (Shadows != null)
        {
            Open(square, 0, new Material(Shading.Leaves), SurfaceKind.FarLeaves, false, 0).Add(0) = default;
            Open(square, 0, new Material(Shading.Ground), SurfaceKind.FarGround, false, 0).Add(0) = default;
        }

        Open(square, 0, null, SurfaceKind.Letters, false, 0).Add(0) = default;
        AddShine(Eye, 0, Vector3.One);
        AddSoftShadow(default, Vector2.Zero, 0, 0);
    }

    /// <summary>Everything is in: sorts it and returns all copies, as the batches count them.</summary>
    public ReadOnlySpan<Placing> End()
    {
        batches.Sort(byDrawing);
        int count = 0;
        foreach (var batch in batches)
            count += batch.Count;
        if (count > copies.Length)
            copies = new Placing[Math.Max(count, copies.Length * 2)];

        int first = 0;
        foreach (var batch in batches)
        {
            batch.CopyTo(copies, first);
            first += batch.Count;
        }

        if (picture % patience == 0)
            DropUnused();

        return copies.AsSpan(0, count);
    }

    /// <summary>They have no pattern: while levels change, each shows its share of them.</summary>
    private void AddLetters(TriangleMesh mesh, Material material, in Placing copy, bool isMirrored, float distance)
    {
        const int beforeAllBlended = -1;
        ref var added = ref Open(mesh, Batch.Letters, null, SurfaceKind.Letters, isMirrored, beforeAllBlended).Add(distance);
        added = copy;
        added.Wear(material);
        if (pattern > 0)
            added.Fade(pattern > Placing.OtherPixels ? 1 - (pattern - Placing.OtherPixels) / 4f : pattern / 4f);
    }

    /// <summary>The sun reaches the whole ball, and the camera is not near.</summary>
    private bool IsBeyondShadows(Vector4 ball)
    {
        const float nearest = 60, slack = 3; // metres: where crowns may thin out, and how far surfaces look beside themselves
        if (Shadows is not { } map || Vector3.Distance(ball.AsVector3(), Eye) - ball.W < nearest)
            return false;

        var place = Vector3.Transform(ball.AsVector3(), map);
        float radius = (ball.W + slack) * new Vector3(map.M11, map.M21, map.M31).Length();
        return Math.Max(Math.Abs(place.X), Math.Abs(place.Y)) - radius > 1;
    }

    private int FindLevel(IReadOnlyList<DetailLevel> levels, Vector3 place, float limit)
    {
        if (levels.Count == 0)
            return -1;

        float distance = Math.Min(view.SeemingDistance(place) / Detail, limit);
        int level = -1;
        while (level + 1 < levels.Count && distance >= levels[level + 1].From)
            level++;

        return level;
    }

    private static Mesh? MeshOf(Mesh? finest, IReadOnlyList<DetailLevel> levels, int level) =>
        level < 0 ? finest : level == Gone ? null : levels[level].Mesh;

    private static SurfaceKind KindOf(Material material, TriangleMesh mesh) => material.Shading switch
    {
        Shading.Solid => mesh.IsMatte ? SurfaceKind.Matte : SurfaceKind.Solid,
        Shading.Textured => material.Order is >= Material.CutOuts and < Material.Blended ? SurfaceKind.CutOut : SurfaceKind.Textured,
        Shading.Facade => SurfaceKind.Facade,
        Shading.Ground => SurfaceKind.Ground,
        Shading.Water => SurfaceKind.Water,
        Shading.Leaves => SurfaceKind.Leaves,
        Shading.Flat => SurfaceKind.Flat,
        Shading.SeeThrough => material.Picture == null ? SurfaceKind.Glass : SurfaceKind.SeeThrough,
        _ => SurfaceKind.Glow,
    };

    /// <summary>Cars and trees; for all else a program of its own is not worth the time that it takes to load.</summary>
    private static bool HasPattern(SurfaceKind kind) =>
        kind is SurfaceKind.Solid or SurfaceKind.Matte or SurfaceKind.Leaves or SurfaceKind.Glass;

    private Batch Open(
        TriangleMesh mesh, int part, Material? material, SurfaceKind kind, bool isMirrored, int order, bool hasPattern = false)
    {
        var key = new Key(mesh, part, material, kind, isMirrored, hasPattern);
        if (!known.TryGetValue(key, out var batch))
            known.Add(key, batch = new Batch(mesh, part, material, kind, isMirrored) { HasPattern = hasPattern });
        if (batch.LastUse == picture)
            return batch;

        batch.LastUse = picture;
        batch.Begin(order);
        batches.Add(batch);
        return batch;
    }

    private void DropUnused()
    {
        foreach (var (key, batch) in known)
        {
            if (picture - batch.LastUse >= patience)
                known.Remove(key);
        }
    }

    /// <summary>Solid things first, by order, kind and from near to far; then blended ones, by order and from far to near.</summary>
    private static int Compare(Batch a, Batch b)
    {
        bool isBlended = a.Kind >= SurfaceKind.SoftShadow;
        if (isBlended != b.Kind >= SurfaceKind.SoftShadow)
            return isBlended ? 1 : -1;
        if (a.Order != b.Order)
            return a.Order.CompareTo(b.Order);
        if (isBlended)
            return b.Nearest.CompareTo(a.Nearest);

        if (a.Kind != b.Kind)
            return a.Kind - b.Kind;

        return a.HasPattern != b.HasPattern ? a.HasPattern.CompareTo(b.HasPattern) : a.Nearest.CompareTo(b.Nearest);
    }

    /// <summary>Level, of side 2.</summary>
    public static TriangleMesh MakeSquare()
    {
        ReadOnlySpan<Vector3> corners = [new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1)];
        var vertices = new Vertex[4];
        for (int i = 0; i < 4; i++)
            vertices[i] = new Vertex(corners[i], Vector3.UnitY, new Finish(Color.White));

        return new TriangleMesh("Square", vertices, [0, 1, 2, 0, 2, 3], [], isLive: false);
    }

    private readonly record struct Key(TriangleMesh Mesh, int Part, Material? Material, SurfaceKind Kind, bool IsMirrored, bool HasPattern);
}
