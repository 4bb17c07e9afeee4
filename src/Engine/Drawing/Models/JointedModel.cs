namespace Kerbline.Engine.Drawing;

/// <summary>
/// A figure of stiff pieces that move against each other, like a puppet. Pieces with the same mesh are drawn in one go for all
/// figures, each in a colour of its own: a crowd costs little more than one.
/// </summary>
public sealed class JointedModel : Drawable
{
    [Copied]
    private JointedPiece[] pieces = [];

    [Copied]
    private Matrix4x4[] poses = [];

    private Placing[] placings = [];
    private int placedVersion = -1;

    /// <summary>More pieces begin in the middle of the figure, without a mesh.</summary>
    public int Count
    {
        get => pieces.Length;
        set
        {
            int before = pieces.Length;
            Array.Resize(ref pieces, value);
            Array.Resize(ref poses, value);
            if (value > before)
            {
                pieces.AsSpan(before).Fill(new JointedPiece(null, [], Color.White));
                poses.AsSpan(before).Fill(Matrix4x4.Identity);
            }

            Changed();
        }
    }

    /// <summary>For reading and writing. Call <see cref="Changed"/> afterwards.</summary>
    public Span<JointedPiece> Pieces => pieces;

    /// <summary>From the axes of each piece to those of the figure. Call <see cref="Changed"/> afterwards.</summary>
    public Span<Matrix4x4> Poses => poses;

    /// <summary>Room of the whole figure in its own axes, whatever it does.</summary>
    public Bounds Room
    {
        get;
        set
        {
            field = value;
            BoundsChanged();
        }
    } = new(Vector3.Zero, Vector3.One);

    public void Changed() => placedVersion = -1;

    internal override Bounds Measure() => Room.Transformed(Transform.ToWorld);

    internal override void ListMeshes(ISet<Mesh> meshes)
    {
        foreach (var (finest, levels, _) in pieces)
            ListMeshes(meshes, finest, levels);
    }

    internal override void Draw(DrawList list)
    {
        if (placedVersion != Transform.Version)
            PlacePieces();

        var place = Transform.Position;
        for (int i = 0; i < pieces.Length; i++)
        {
            var (finest, levels, _) = pieces[i];
            if (finest == null)
                continue;

            var mesh = !list.ForShadow ? list.Choose(finest, levels, place) : levels.Count > 0 ? levels[^1].Mesh : finest;
            if (mesh != null)
                list.Add(mesh, Materials, placings[i]);
        }
    }

    /// <summary>Once for all pictures of a frame.</summary>
    private void PlacePieces()
    {
        if (placings.Length != pieces.Length)
            placings = new Placing[pieces.Length];

        var toWorld = Transform.ToWorld;
        for (int i = 0; i < pieces.Length; i++)
        {
            placings[i] = new Placing(poses[i] * toWorld) { Tint = pieces[i].Tint };
            Dress(ref placings[i]);
        }

        placedVersion = Transform.Version;
    }
}
