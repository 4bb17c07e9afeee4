using System.Collections.Frozen;
using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>The bodies of all vehicles by their ids: those of <see cref="VehicleList"/>, and others.</summary>
public static class VehicleCatalogue
{
    /// <summary>Those that are only met on the road. A new one is a file with its tables and one line here.</summary>
    private static readonly FrozenDictionary<string, Func<VehicleModel>> othersMakers = new Dictionary<string, Func<VehicleModel>>
    {
        ["Fenning_T2"] = FenningT2.Make
    }.ToFrozenDictionary();

    private static readonly FrozenDictionary<string, Func<VehicleModel>> makers =
        VehicleList.All.ToFrozenDictionary(vehicle => vehicle.Id, vehicle => vehicle.Make);

    private static readonly PerRun<Dictionary<string, VehicleModel>> known = new(() => []);

    /// <summary>Those that a player can drive.</summary>
    public static IReadOnlyCollection<string> Ids => makers.Keys;

    /// <summary>Those that are only met on the road.</summary>
    public static IReadOnlyCollection<string> OthersIds => othersMakers.Keys;

    /// <summary>
    /// The model that all vehicles of this kind share in one run, so that they are drawn together. Built on first use; a loading
    /// scene builds several at once with <see cref="Make"/> on other threads and hands them over with <see cref="Keep"/>.
    /// </summary>
    public static VehicleModel? Find(string id)
    {
        if (known.Value.TryGetValue(id, out var model))
            return model;

        model = Make(id);
        if (model != null)
            Keep(model);

        return model;
    }

    /// <summary>Ids of those that are built already.</summary>
    public static IReadOnlyCollection<string> Kept => known.Value.Keys;

    /// <summary>For <see cref="Find"/>; the first one stays.</summary>
    public static void Keep(VehicleModel model) => known.Value.TryAdd(model.Name, model);

    /// <summary>Builds it anew, on any thread; takes about a tenth of a second. Null for an unknown id.</summary>
    public static VehicleModel? Make(string id) =>
        makers.TryGetValue(id, out var make) || othersMakers.TryGetValue(id, out make) ? make() : null;

    /// <summary>Builds several side by side, on any thread. All ids must be known.</summary>
    public static VehicleModel[] MakeAll(IReadOnlyList<string> ids)
    {
        var made = new VehicleModel[ids.Count];
        System.Threading.Tasks.Parallel.For(0, ids.Count, i => made[i] = Make(ids[i])!);
        return made;
    }

    /// <summary>Makes the looks for greater distances before anybody sees them, on any thread.</summary>
    public static void MakeLooks(IEnumerable<VehicleModel> models)
    {
        var levels = models.SelectMany(model => model.Levels.Concat(model.Wheels.SelectMany(wheel => wheel.Levels)));
        System.Threading.Tasks.Parallel.ForEach(levels.Select(level => level.Mesh).OfType<Mesh>().Distinct(), mesh => _ = mesh.Bounds);
    }
}
