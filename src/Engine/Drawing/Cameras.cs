namespace Kerbline.Engine.Drawing;

/// <summary>The working cameras of this run, by order. As plain lists, which are walked in each frame without garbage.</summary>
internal static class Cameras
{
    private static readonly PerRun<List<Camera>> all = new(() => []);
    private static readonly PerRun<List<Camera>> withTarget = new(() => []);

    public static List<Camera> All => all.Value;

    /// <summary>Those that draw in this frame, see <see cref="Camera.WindowIsCovered"/>.</summary>
    public static List<Camera> Drawing
    {
        get
        {
            if (!Camera.WindowIsCovered || Screenshots.AreWanted)
                return All;

            var drawing = withTarget.Value;
            drawing.Clear();
            foreach (var camera in all.Value)
            {
                if (camera.Target != null)
                    drawing.Add(camera);
            }

            return drawing;
        }
    }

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
