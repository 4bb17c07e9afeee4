using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>All vehicles that can be driven, by their ids. A new one is a file with its figures and one line here.</summary>
public static class VehicleTemplates
{
    private static readonly IReadOnlyDictionary<string, DriveFigures> figures = new Dictionary<string, DriveFigures>
    {
        ["Torvan_T150"] = Presets.Family
    }.AsReadOnly();

    public static IEnumerable<string> Ids => figures.Keys;

    /// <summary>Null for an unknown id.</summary>
    public static DriveFigures? Figures(string id) => figures.GetValueOrDefault(id);

    public static string PathOf(string id) => $"Prefabs/PerLevel/Vehicles/{id}/Normal/Car";

    /// <summary>Makes the templates known; each is built when a level first wants it.</summary>
    public static void Register()
    {
        foreach (string id in Ids)
        {
            Assets.RegisterTemplate(PathOf(id), root =>
            {
                root.Add<LevelElement>();
                VehicleBuilder.Build<TouchScreenCarController>(root, id);
            });
        }
    }
}
