namespace Kerbline.Engine.Interface;

/// <summary>Keeps what was used lately and drops the rest, in two halves so that it never has to sort.</summary>
internal sealed class RecentThings<TKey, TThing>(int mostNew) : IDisposable
    where TKey : notnull
    where TThing : class, IDisposable
{
    private Dictionary<TKey, TThing> recent = [];
    private Dictionary<TKey, TThing> former = [];

    public TThing? Find(TKey key)
    {
        if (recent.TryGetValue(key, out var thing))
            return thing;

        return former.Remove(key, out thing) ? Add(key, thing) : null;
    }

    public TThing Add(TKey key, TThing thing)
    {
        if (recent.Count >= mostNew)
        {
            Drop(former);
            (former, recent) = (recent, former);
        }

        recent.Add(key, thing);
        return thing;
    }

    public void Dispose()
    {
        Drop(recent);
        Drop(former);
    }

    private static void Drop(Dictionary<TKey, TThing> things)
    {
        foreach (var thing in things.Values)
            thing.Dispose();

        things.Clear();
    }
}
