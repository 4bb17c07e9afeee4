using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using TarvoGhost;

namespace Kerbline.Content.Showroom;

/// <summary>Recorded vehicles beside real ones, in a street.</summary>
internal static class GhostStand
{
    private const float Gap = 3.6f;

    public static IEnumerator<Wait> Show()
    {
        Scenes.Active.Surroundings = new Surroundings();
        Floor.AddFloor();
        string[] vehicles = ["Torvan_T150", "Orvik_P4_Box", "Hollin_C12"];
        for (int i = 0; i < vehicles.Length; i++)
        {
            var real = VehicleFigure.Place(VehicleCatalogue.Find(vehicles[i])!);
            real.Transform.LocalPosition = new Vector3((2 * i - 2) * Gap, 0, 0);
            var ghost = World.Copy(Assets.Load<SceneObject>(GhostManager.ghostTemplatePrefix + vehicles[i])!).Get<GhostPlayer>()!;
            var place = new Vector3((2 * i - 1) * Gap, 0, 0);
            ghost.LoadGhostData(new GhostRecordsTable(1, [new GhostRecord(place, Quaternion.Identity, [Quaternion.Identity], 0)]));
            ghost.Play();
        }

        var eye = new SceneObject("Camera").Add<Camera>(camera => camera.FieldOfView = 40).Transform;
        eye.LocalPosition = new Vector3(-8, 3.5f, -16);
        eye.LookAt(new Vector3(1, 0.8f, 0));
        yield break;
    }
}
