using Kerbline.Content.Missions;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Screens;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using VirovovIror;

namespace Kerbline.Content.Showroom;

/// <summary>All that can be shown alone. A new kind is one more line.</summary>
public static class Showpieces
{
    public static IEnumerable<Showpiece> All =>
    [
        .. SceneList.All.Keys.Where(name => !partsOfTheMenu.Contains(name)).Select(name => new Showpiece("scene", name, () => LoadScene(name))),
        .. VehicleCatalogue.Ids.Concat(VehicleCatalogue.OthersIds).Select(id => new Showpiece("vehicle", id, () => VehicleStand.Show(id))),
        .. MissionLevels.Names.Select(name => new Showpiece("level", name, () => LevelStand.Show(name))),
        new Showpiece("scene", "rush-hour", RushHour.Show),
        new Showpiece("scene", "people", PeopleStand.Show),
        new Showpiece("scene", "event-start", EventStand.Start),
        new Showpiece("scene", "event", () => EventStand.Show("EventDisplay")),
        new Showpiece("scene", "ghosts", GhostStand.Show),
        .. Postcard.All.Select(card => new Showpiece("postcard", card.Pack, card.Show)),
        .. ScreenList.All.Select(plan => new Showpiece("screen", plan.Name, () => ScreenStand.Show(plan)))
    ];

    /// <summary>Nothing without their screens, which show them.</summary>
    private static readonly IReadOnlyList<string> partsOfTheMenu = [SceneNames.Menu, SceneNames.Garage, SceneNames.SmallGarage];

    /// <summary>By name, or by "kind/name" where several kinds have one of that name. Null when there is none.</summary>
    public static Showpiece? Find(string name) =>
        All.FirstOrDefault(piece => name == piece.Name || name == $"{piece.Kind}/{piece.Name}");

    private static IEnumerator<Wait> LoadScene(string name)
    {
        yield return Scenes.Load(name, additive: false);
        if (Camera.Main != null)
            yield break;

        // Levels bring their own; a scenery alone is seen from where a driver starts.
        var city = SceneryCatalogue.City(name[SceneryCatalogue.ScenePrefix.Length..]);
        var start = city?.Spots.OrderBy(spot => spot.Key, StringComparer.Ordinal).FirstOrDefault(spot => spot.Value.Lane != null).Value ?? default;
        var eye = new SceneObject("Camera").Add<Camera>().Transform;
        eye.LocalAngles = new Vector3(8, start.Yaw, 0);
        eye.LocalPosition = start.At + new Vector3(0, 3.4f, 0) - 6 * eye.Forward;
    }
}
