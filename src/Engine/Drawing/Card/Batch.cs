namespace Kerbline.Engine.Drawing;

/// <summary>Copies of one part of a mesh that go to the graphics card in one call.</summary>
internal sealed class Batch(TriangleMesh mesh, int part, Material? material, SurfaceKind kind, bool isMirrored)
{
    private Placing[] copies = new Placing[4];
    private float[] distances = new float[4];

    /// <summary>All parts at once.</summary>
    public const int WholeMesh = -1;

    /// <summary>What lies behind all parts, see <see cref="Finish.Letter"/>.</summary>
    public const int Letters = -2;

    public TriangleMesh Mesh => mesh;

    public int Part => part;

    public Material? Material => material;

    public SurfaceKind Kind => kind;

    /// <summary>The triangles of these copies turn the other way.</summary>
    public bool IsMirrored => isMirrored;

    /// <summary>The copies show only some of their pixels, see <see cref="Placing.Pattern"/>.</summary>
    public bool HasPattern { get; init; }

    public int Count { get; private set; }

    public float Nearest { get; private set; }

    /// <summary>Place of the first copy in the buffer of the picture.</summary>
    public int First { get; private set; }

    /// <summary>Number of the picture that used it last.</summary>
    public long LastUse { get; set; }

    public int Order { get; private set; }

    public void Begin(int order)
    {
        Count = 0;
        Nearest = float.MaxValue;
        Order = order;
    }

    /// <summary>The new copy, to be written at once.</summary>
    public ref Placing Add(float distance)
    {
        if (Count == copies.Length)
        {
            Array.Resize(ref copies, Count * 2);
            Array.Resize(ref distances, Count * 2);
        }

        distances[Count] = -distance;
        Nearest = Math.Min(Nearest, distance);
        return ref copies[Count++];
    }

    /// <summary>Blended copies go from far to near.</summary>
    public void CopyTo(Span<Placing> buffer, int first)
    {
        if (kind is SurfaceKind.Flat or SurfaceKind.Glass or SurfaceKind.SeeThrough && Count > 1)
            Array.Sort(distances, copies, 0, Count);

        First = first;
        copies.AsSpan(0, Count).CopyTo(buffer[first..]);
    }
}
