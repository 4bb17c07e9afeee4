using Kerbline.Content.Screens;
using Kerbline.Content.Vehicles;

namespace Kerbline.Content.Showroom;

/// <summary>All that can be shown alone. A new kind is one more line.</summary>
public static class Showpieces
{
    public static IEnumerable<Showpiece> All =>
    [
        .. SceneList.All.Keys.Select(name => new Showpiece("scene", name, () => LoadScene(name))),
        .. VehicleCatalogue.Ids.Select(id => new Showpiece("vehicle", id, () => VehicleStand.Show(id))),
        .. ScreenList.All.Select(plan => new Showpiece("screen", plan.Name, () => ScreenStand.Show(plan)))
    ];

    /// <summary>By name, or by "kind/name" where several kinds have one of that name. Null when there is none.</summary>
    public static Showpiece? Find(string name) =>
        All.FirstOrDefault(piece => name == piece.Name || name == $"{piece.Kind}/{piece.Name}");

    private static IEnumerator<Wait> LoadScene(string name)
    {
        yield return Scenes.Load(name, additive: false);
    }
}
