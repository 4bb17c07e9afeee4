using VirovovIror.Multiplayer;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Bays in which no car ever stands, one for each player of a match.</summary>
internal static class MatchBays
{
    private const int players = 8;

    public static void Add(City city)
    {
        var root = new SceneObject("Bays for matches").Transform;
        foreach (var (number, bay) in city.Bays.Where(bay => bay.KeepFree && bay.Length > bay.Width).Take(players).Index())
        {
            var place = new SceneObject($"{MultiplayerSpawnPoint.SpawnPointNamePrefix} ({number})", root);
            place.Transform.LocalPosition = bay.At;
            place.Transform.LocalAngles = new Vector3(0, bay.Yaw, 0);
            place.Add<MultiplayerSpawnPoint>().SetIndexBasedByName();
        }
    }
}
