using DataManagement;
using Kerbline.Content.Vehicles.Driving.Models;
using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>All vehicles that can be driven, by their ids. A new one is a file with its figures and one line here.</summary>
public static class VehicleTemplates
{
    private const string NormalDifficulty = "Normal";

    private static readonly IReadOnlyDictionary<string, DriveFigures> figures = new Dictionary<string, DriveFigures>
    {
        ["Torvan_T150"] = TorvanT150Drive.Figures,
        ["Pelka_S"] = PelkaSDrive.Figures,
        ["Marnik_Estate"] = MarnikEstateDrive.Figures,
        ["ArdenVan"] = ArdenVanDrive.Figures,
        ["LindenMS"] = LindenMSDrive.Figures,
        ["KestoCX"] = KestoCXDrive.Figures,
        ["BraxtonV8"] = BraxtonV8Drive.Figures,
        ["Zerith"] = ZerithDrive.Figures,
        ["Orvik_P4_Box"] = OrvikP4Drive.WithBox,
        ["Orvik_P4_Boat"] = OrvikP4Drive.WithBoat,
        ["Marnik_Caravan"] = MarnikCaravanDrive.Figures,
        ["Hollin_M8"] = HollinM8Drive.Figures,
        ["Hollin_C12"] = HollinC12Drive.Figures,
        ["Hollin_Tour"] = HollinTourDrive.Figures,
        ["Grent_L8"] = GrentL8Drive.Figures,
        ["Grent_R460"] = GrentR460Drive.Figures,
        ["Grent_Tank"] = GrentTankDrive.Figures,
        ["Pelka_Gelato"] = PelkaGelatoDrive.Figures
    }.AsReadOnly();

    public static IEnumerable<string> Ids => figures.Keys;

    /// <summary>Null for an unknown id.</summary>
    public static DriveFigures? Figures(string id) => figures.GetValueOrDefault(id);

    /// <summary>One for all who ask in this run; null for an unknown id.</summary>
    public static VehicleModel? Model(string id) => Assets.Load<VehicleModel>($"Vehicles/{id}");

    public static string PathOf(string id) => $"Prefabs/PerLevel/Vehicles/{id}/Normal/Car";

    /// <summary>The same vehicle for a match.</summary>
    public static string PathInMatch(string id) => PathOf(id) + "Multiplayer";

    /// <summary>
    /// Makes vehicles, their settings and their upgrades known; each is built when a level first wants it.
    /// </summary>
    public static void Register()
    {
        foreach (var (id, drive) in figures)
        {
            Assets.Register($"Vehicles/{id}", () => VehicleCatalogue.Find(id)!);
            Assets.RegisterTemplate(PathOf(id), root =>
            {
                root.Add<LevelElement>();
                VehicleBuilder.Build<TouchScreenCarController>(root, id);
            });
            string settings = VehicleSettingsManager.CreateSettingsPath(NormalDifficulty, id);
            Assets.Register(settings, () => Serializer.SerializeXML(SettingsDocuments.Make(drive, Model(id)!))!);
            for (int level = 1; level <= UpgradeTexts.Levels; level++)
            {
                int wanted = level;
                Assets.Register(UpgradeTexts.PathOf(id, level), () => UpgradeTexts.Write(drive, wanted));
            }
        }
    }
}
