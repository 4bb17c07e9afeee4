namespace Kerbline.Engine.Drawing;

/// <summary>Which meshes the last frame was made of, for people who tune the game. Off, it costs nothing.</summary>
public static class DrawnShares
{
    private static readonly PerRun<Dictionary<(string Picture, string Mesh), DrawnShare>?> counted = new();

    /// <summary>From the next frame on.</summary>
    public static void Start() => counted.Value = [];

    /// <summary>One for each picture and name of a mesh, the most triangles first.</summary>
    public static IReadOnlyList<DrawnShare> Read() =>
        counted.Value is { } known ? [.. known.Values.OrderByDescending(share => share.Triangles)] : [];

    internal static void BeginFrame() => counted.Value?.Clear();

    /// <param name="picture">What it is drawn for.</param>
    internal static void Count(string picture, Batch batch, int start, int indices)
    {
        if (counted.Value is not { } known)
            return;

        var key = (picture, batch.Mesh.Name);
        var before = known.GetValueOrDefault(key);
        known[key] = new DrawnShare(
            picture, batch.Mesh.Name, before.Calls + 1, before.Copies + batch.Count, before.Triangles + indices / 3 * batch.Count,
            before.Corners + CountCorners(batch.Mesh.Indices.Slice(start, indices)) * batch.Count);
    }

    private static int CountCorners(ReadOnlySpan<int> indices)
    {
        var seen = new HashSet<int>();
        foreach (int index in indices)
            seen.Add(index);

        return seen.Count;
    }
}
