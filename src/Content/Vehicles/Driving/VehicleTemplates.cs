using System.Collections.Frozen;
using DataManagement;
using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>How the vehicles of <see cref="VehicleList"/> drive, by their ids, and their templates.</summary>
public static class VehicleTemplates
{
    private const string NormalDifficulty = "Normal";

    private static readonly FrozenDictionary<string, DriveFigures> figures =
        VehicleList.All.ToFrozenDictionary(vehicle => vehicle.Id, vehicle => vehicle.Drive);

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
            if (drive.Trailer != null)
            {
                Assets.Register(VehicleSettingsManager.CreateSettingsPath(VehicleSettingsManager.inMatch, id),
                    () => Serializer.SerializeXML(SettingsDocuments.Make(drive, Model(id)! with { Trailer = null }))!);
            }

            for (int level = 1; level <= UpgradeTexts.Levels; level++)
            {
                int wanted = level;
                Assets.Register(UpgradeTexts.PathOf(id, level), () => UpgradeTexts.Write(drive, wanted));
            }
        }
    }
}
