namespace Kerbline.Engine;

/// <summary>
/// One thing that can be loaded by path. It is built when first wanted. Forgotten, it is still found as long as somebody holds it.
/// </summary>
internal sealed class Resource(string path, Type type, Func<object?> build)
{
    private readonly WeakReference<object> held = new(null!);
    private object? kept;

    public string Path => path;

    public Type Type => type;

    /// <summary>In which scene load it was last wanted.</summary>
    public int LastUse { get; private set; }

    /// <summary>Null when it cannot be built; that is logged.</summary>
    public object? Get(int now)
    {
        LastUse = now;
        if (kept == null && held.TryGetTarget(out var forgotten))
            kept = forgotten;

        if (kept is null or EngineObject { IsAlive: false })
            Keep(Build());

        return kept;
    }

    public void Keep(object? value)
    {
        kept = value;
        held.SetTarget(value!);
    }

    public void Forget() => kept = null;

    private object? Build()
    {
        try
        {
            if (Chance.Game.Aside(path, build) is { } value)
                return value;

            Journal.Error($"The resource \"{path}\" is unreadable.");
        }
        catch (Exception error)
        {
            Journal.Error($"The resource \"{path}\" cannot be made: {error}");
        }

        return null;
    }
}
