using System.Globalization;
using Kerbline.Engine.Input;

namespace VirovovIror.Multiplayer;

/// <summary>On a thing that all players see: arrow keys push it, and the log says how late it is shown.</summary>
public class NetworkingViewControllerTest : Behaviour
{
    private const int frames = 30; // between two lines

    /// <summary>m/s for each frame.</summary>
    public float force = 0.2f;
    public bool printStatistics = true;

    private NetworkingViewController? controller;
    private Body? body;
    private float networkingDelay;

    protected override void Started() => (controller, body) = (Object.Get<NetworkingViewController>(), Object.Get<Body>());

    protected override void Frame()
    {
        var way = new Vector3(Pressed(Keys.Right) - Pressed(Keys.Left), 0, Pressed(Keys.Up) - Pressed(Keys.Down));
        if (way != Vector3.Zero)
            body?.Velocity += force * way;

        if (controller == null)
            return;

        networkingDelay += controller.networkingDelay;
        if (Clock.FrameCount % frames != 0)
            return;

        if (printStatistics)
            Log.Info(string.Create(CultureInfo.InvariantCulture, $"NetworkingDelay {controller.networkingDelay:0.000} avg: {networkingDelay / frames:0.000}"));

        networkingDelay = 0;
    }

    private static int Pressed(Keys key) => Keyboard.IsDown(key) ? 1 : 0;
}
