using Kerbline.Engine.Drawing;
using NewGarage;

namespace Kerbline.Content.Garage;

/// <summary>
/// The camera of the main menu: sees the vehicle of the present garage beside the menu, and glides there from the garage's view.
/// </summary>
internal sealed class MenuEye : Behaviour
{
    private const float glideTime = 0.4f; // seconds

    private static readonly Margins taken = new(660, 170, 70, 170); // units that the menu needs

    private GarageManager? garage;
    private Vector3 speed;
    private float gliding;

    /// <summary>One for each garage, in their order.</summary>
    public VehicleView[] views = [];

    protected override void Switched(bool on)
    {
        garage ??= GarageManager.Instance;
        if (!on || garage is not { garageCamera: { Active: true } other })
            return;

        Transform.Place(other.Transform.Position, other.Transform.Rotation);
        gliding = 1;
    }

    protected override void LateFrame()
    {
        garage ??= GarageManager.Instance;
        int place = garage == null ? 0 : Array.IndexOf(garage.allGarageLists, garage.CurrentList);
        if (views.ElementAtOrDefault(place) is not { } view)
            return;

        float scale = Math.Min(Display.Width / 1920f, Display.Height / 1080f);
        var (width, height) = (Display.Width / scale, Display.Height / scale);
        view.Free = new Rect(
            taken.Left / width, taken.Bottom / height, 1 - (taken.Left + taken.Right) / width, 1 - (taken.Bottom + taken.Top) / height);
        if (gliding <= 0)
        {
            Transform.Place(view.Transform.Position, view.Transform.Rotation);
            return;
        }

        gliding -= Clock.RealDelta / (4 * glideTime);
        Transform.Place(
            Maths.Follow(Transform.Position, view.Transform.Position, ref speed, glideTime, Clock.RealDelta),
            Quaternion.Slerp(Transform.Rotation, view.Transform.Rotation, Math.Min(Clock.RealDelta / glideTime * 2, 1)));
    }
}
