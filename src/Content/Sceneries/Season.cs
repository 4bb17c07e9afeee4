using System.Threading;
using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries;

/// <summary>What all things of the scenery that is being made wear. Several can be made at once: each has its own, with all its tasks.</summary>
internal static class Season
{
    private static readonly AsyncLocal<bool> winter = new(), port = new();

    public static bool IsWinter => winter.Value;

    /// <summary>White walls, roofs of copper: a town at the sea.</summary>
    public static bool IsPort => port.Value;

    /// <summary>From now on, for the caller and for whatever he begins.</summary>
    public static void Begin(CityPlan plan) => (winter.Value, port.Value) = (plan.IsWinter, plan.IsPort);

    /// <summary>Broad-leaved trees are bare and hardly seen: firs stand in their place.</summary>
    public static Furniture.Thing Dressed(Furniture.Thing thing) => !IsWinter ? thing : thing.Kind switch
    {
        Furniture.ThingKind.StreetTree => thing with { Kind = Furniture.ThingKind.Fir, Size = thing.Size * 0.62f },
        Furniture.ThingKind.Tree => thing with { Kind = Furniture.ThingKind.Fir },
        _ => thing
    };

    /// <summary>Sheep are in the barn, grass lies under the snow.</summary>
    public static bool Stands(Furniture.ThingKind kind) =>
        !IsWinter || kind is not (Furniture.ThingKind.Sheep or Furniture.ThingKind.Bale or Furniture.ThingKind.Tuft or Furniture.ThingKind.Bush);
}
