using System.Runtime.InteropServices;
using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Names the shops of a town, so that neighbours bear different ones.</summary>
internal sealed class ShopNames(IEnumerable<PlannedThing> things)
{
    /// <summary>Metres between shops of one name, where there are names enough.</summary>
    private const float Apart = 24;

    /// <summary>Metres from where the plan puts a pizzeria to the middle of its front.</summary>
    private const float Reach = 2.9f;

    private static readonly int pizza = SignPicture.RowOf("PIZZA");

    private readonly Vector2[] pizzerias = [.. things.Where(thing => thing.Kind == "Pizzeria").Select(thing => thing.At)];
    private readonly List<(int Name, Vector2 At)> given = [];

    /// <summary>As rows of <see cref="SignPicture"/>, with the middles of the fronts.</summary>
    public IReadOnlyList<(int Name, Vector2 At)> Given => given;

    /// <summary>Drivers are sent there, so it needs its sign, and no other shop in town bears the same.</summary>
    public bool IsPlanned(Vector2 at) => Array.Exists(pizzerias, place => Vector2.Distance(place, at) < Reach);

    /// <param name="wish">Taken when no neighbour has it.</param>
    public int Choose(int wish, Vector2 at)
    {
        if (IsPlanned(at))
            return Keep(pizza, at);

        Span<float> nearest = stackalloc float[SignPicture.Shops];
        nearest.Fill(Apart * Apart);
        foreach (var (name, place) in CollectionsMarshal.AsSpan(given))
        {
            if (name < nearest.Length)
                nearest[name] = MathF.Min(nearest[name], Vector2.DistanceSquared(place, at));
        }

        if (pizzerias.Length > 0)
            nearest[pizza] = 0;
        int best = wish;
        for (int i = 1; i < nearest.Length; i++)
        {
            int next = (wish + i) % nearest.Length;
            if (nearest[next] > nearest[best])
                best = next;
        }

        return Keep(best, at);
    }

    /// <summary>A well-known house brings its own.</summary>
    public int Keep(int name, Vector2 at)
    {
        given.Add((name, at));
        return name;
    }
}
