using Kerbline.Engine.Drawing;

namespace VirovovIror.Cameras;

/// <summary>A square picture in the middle, whatever shape the window has.</summary>
public class SetCameraViewPort : Behaviour
{
    /// <summary>Width by height.</summary>
    private const float aspect = 1;

    private Rect before;

    protected override void Switched(bool on)
    {
        if (Object.Get<Camera>() is not { } camera)
            return;

        if (!on)
        {
            camera.Viewport = before;
            return;
        }

        before = camera.Viewport;
        float shape = camera.Aspect / aspect;
        var size = shape > 1 ? new Vector2(before.Width / shape, before.Height) : new Vector2(before.Width, before.Height * shape);
        camera.Viewport = new Rect(before.X + (before.Width - size.X) / 2, before.Y + (before.Height - size.Y) / 2, size.X, size.Y);
    }
}
