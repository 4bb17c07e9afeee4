using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;

namespace VirovovIror;

/// <summary>One more eye in a running level: it flies, goes round the vehicle, or comes after it.</summary>
public sealed class ViewsPanel() : DeveloperPanel("Views")
{
    /// <summary>After the player's own cameras: its picture covers theirs.</summary>
    private const int order = 50;

    private static readonly string[] views = ["The player's", "Flying: mouse and WASD", "Round the vehicle: mouse", "Behind the vehicle"];

    private int chosen;
    private Camera? eye;

    /// <param name="view">0: none but the player's own.</param>
    public void Choose(int view)
    {
        World.Destroy(eye.Alive()?.Transform.Root.Object);
        (eye, chosen) = (null, view);
        if (view == 0 || Camera.Main is not { } present)
            return;

        var vehicle = GameManager.Instance?.Vehicle.Alive()?.Transform;
        var rig = new SceneObject("Developer's eye").Transform;
        rig.Place(present.Transform.Position, present.Transform.Rotation);
        var place = new SceneObject("Camera", rig).Transform;
        if (view == 3 && vehicle != null)
        {
            rig.Position = vehicle.Position - vehicle.Forward;
            (place.LocalPosition, place.LocalAngles) = (new Vector3(0, 2.6f, -6), new Vector3(12, 0, 0));
            rig.Object.Add<ObjectSmoothFollow>(follow => follow.target = vehicle);
        }
        else if (view == 2 && vehicle != null)
        {
            rig.Object.Add<SmoothCameraOrbit>(orbit => orbit.target = vehicle);
        }
        else
        {
            rig.Object.Add<FlyThrough>();
        }

        eye = place.Object.Add<Camera>(camera => (camera.Order, camera.Far, camera.Effects) = (order, present.Far, present.Effects));
        place.Object.Add<DisableCameraWhenFinished>();
        rig.Object.Add<DestroyAfterGame>(); // the vehicle goes, too
    }

    protected override void Draw(PanelTools tools)
    {
        int view = eye.Alive() == null ? 0 : chosen;
        if (tools.Choice("View", ref view, views))
            Choose(view);

        if (tools.Button("Save " + Scree.FileName))
            new SceneObject("Picture").Add<Scree>(); // goes with its scene

        if (eye.Alive() is not { } camera)
            return;

        Switch<SetCameraViewPort>(tools, "Square", camera);
        Switch<DisableFogPerCamera>(tools, "Without haze", camera);
        Switch<CameraShader>(tools, "Shapes only", camera, shapes => shapes.shader = new Material(Shading.Solid) { Color = new Color(0.7f, 0.7f, 0.72f) });
    }

    private static void Switch<T>(PanelTools tools, string label, Camera camera, Action<T>? prepare = null) where T : Behaviour, new()
    {
        var present = camera.Object.Get<T>();
        bool isOn = present is { Enabled: true };
        if (!tools.Toggle(label, ref isOn))
            return;

        if (present == null)
            camera.Object.Add<T>(added => prepare?.Invoke(added));
        else
            present.Enabled = isOn;
    }
}
