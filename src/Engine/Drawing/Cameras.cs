namespace Kerbline.Engine.Drawing;

/// <summary>The working cameras of this run, by order.</summary>
internal static class Cameras
{
    private static readonly PerRun<List<Camera>> all = new(() => []);

    public static IReadOnlyList<Camera> All => all.Value;

    public static void Add(Camera camera)
    {
        var cameras = all.Value;
        int place = cameras.Count;
        while (place > 0 && cameras[place - 1].Order > camera.Order)
            place--;

        cameras.Insert(place, camera);
    }

    public static void Remove(Camera camera) => all.Value.Remove(camera);
}
