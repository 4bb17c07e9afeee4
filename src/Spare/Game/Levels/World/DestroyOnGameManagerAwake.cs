namespace VirovovIror;

/// <summary>For what only authors need to see: it is gone when play begins.</summary>
public class DestroyOnGameManagerAwake : Behaviour
{
    protected override void Started() => World.Destroy(Object);
}
