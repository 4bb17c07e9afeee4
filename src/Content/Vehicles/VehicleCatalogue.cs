using System.Collections.Frozen;
using Kerbline.Content.Vehicles.Bodies;

namespace Kerbline.Content.Vehicles;

/// <summary>All vehicles of the game by their ids. A new one is a file with its tables and one line here.</summary>
public static class VehicleCatalogue
{
    private static readonly FrozenDictionary<string, Func<VehicleModel>> makers = new Dictionary<string, Func<VehicleModel>>
    {
        ["Torvan_T150"] = Torvan.Make,
        ["Marnik_Estate"] = MarnikEstate.Make,
        ["ArdenVan"] = ArdenVan.Make,
        ["KestoCX"] = KestoCX.Make,
        ["LindenMS"] = LindenMS.Make,
        ["Pelka_S"] = Pelka.Make,
        ["BraxtonV8"] = BraxtonV8.Make,
        ["Zerith"] = Zerith.Make,
        ["Orvik_P4_Box"] = OrvikP4.MakeWithBox,
        ["Orvik_P4_Boat"] = OrvikP4.MakeWithBoat,
        ["Marnik_Caravan"] = MarnikEstate.MakeWithCaravan,
        ["Hollin_M8"] = HollinM8.Make,
        ["Hollin_C12"] = HollinC12.Make,
        ["Hollin_Tour"] = HollinTour.Make,
        ["Grent_L8"] = GrentL8.Make,
        ["Grent_R460"] = GrentR460.MakeWithBox,
        ["Grent_Tank"] = GrentR460.MakeWithTank,
        ["Pelka_Gelato"] = PelkaGelato.Make
    }.ToFrozenDictionary();

    public static IReadOnlyCollection<string> Ids => makers.Keys;

    /// <summary>Builds it anew, on any thread; takes about a tenth of a second. Null for an unknown id.</summary>
    public static VehicleModel? Make(string id) => makers.TryGetValue(id, out var make) ? make() : null;
}
