namespace Kerbline.Engine;

/// <summary>Walks a scene's builder; only while it works do new objects go into its scene.</summary>
internal sealed class BuilderSteps(SceneBuilder build, Scene scene, SceneTable table) : IDisposable
{
    private IEnumerator<float>? steps;

    public float Progress => steps!.Current;

    public bool MoveNext()
    {
        var before = table.Building;
        table.Building = scene;
        try
        {
            steps ??= build(scene).GetEnumerator();
            return steps.MoveNext();
        }
        finally
        {
            table.Building = before;
        }
    }

    public void Dispose() => steps?.Dispose();
}
