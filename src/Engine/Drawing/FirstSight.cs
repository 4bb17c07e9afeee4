namespace Kerbline.Engine.Drawing;

/// <summary>
/// Makes ready all that the loaded scenes may show, from near and from afar: for the end of loading. Else the first frames of play
/// would stumble over it.
/// </summary>
public static class FirstSight
{
    /// <summary>The loading screen still moves.</summary>
    private const int LongestFrame = 30; // ms

    /// <summary>Does nothing in runs without pictures.</summary>
    public static IEnumerator<Wait> Prepare()
    {
        if (Renderer.Card == null)
            yield break;

        var (meshes, materials) = (new HashSet<Mesh>(), new HashSet<Material>());
        foreach (var thing in DrawnThings.All)
            thing.List(meshes, materials);

        var making = Background.Run(token => Parallel.ForEach(
            meshes, new ParallelOptions { CancellationToken = token }, mesh => _ = mesh.Made));
        yield return making;

        EngineObject[] things = [.. materials.Select(material => material.Picture.Alive()).OfType<Picture>().Distinct(), .. meshes];
        for (int next = 0; next < things.Length;)
        {
            next = Renderer.HandOver(things, next, LongestFrame);
            yield return Wait.Frame;
        }
    }
}
