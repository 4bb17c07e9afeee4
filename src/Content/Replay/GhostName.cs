using Kerbline.Content.Look;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Replay;

/// <summary>Words on a plate over a recorded vehicle. They look at the camera and stay readable from afar.</summary>
internal sealed class GhostName : Behaviour
{
    /// <summary>Metres from which on it grows with the distance, and how far it does.</summary>
    private const float FullSize = 20, Largest = 4;

    /// <summary>Metres round the words.</summary>
    private static readonly Vector2 rim = new(0.22f, 0.1f);

    private static readonly TextStyle letters = TextStyles.Bold(34);

    private SignText words = null!;

    public string Text { get; set; } = "";

    /// <summary>Metres over the object above it.</summary>
    public float Height { get; set; }

    /// <summary>Share of its size, 0 to 1.</summary>
    public float Strength
    {
        get;
        set => (field, Object.Active) = (value, value > 0);
    } = 1;

    protected override void Created()
    {
        words = Object.Add<SignText>(text => (text.Style, text.Color, text.Text) = (letters, Palette.Text, Text));
        var mesh = new MeshBuilder { Finish = new Finish(Palette.Panel) };
        mesh.Box(new Vector3(0, 0, 0.03f), new Vector3(words.Size + 2 * rim, 0.01f));
        new SceneObject("Plate", Transform).Add<Model>(plate =>
            (plate.Mesh, plate.Material, plate.CastsShadow) = (mesh.Build("Plate"), new Material(Shading.Solid), false));
    }

    protected override void LateFrame()
    {
        if (Camera.Main is not { } eye)
            return;

        Transform.Rotation = eye.Transform.Rotation;
        float distance = Vector3.Distance(eye.Transform.Position, Transform.Position);
        float size = Strength * Math.Clamp(distance / FullSize, 1, Largest);
        Transform.LocalScale = new Vector3(size);
        Transform.LocalPosition = new Vector3(0, Height + size * (words.Size.Y / 2 + rim.Y), 0);
    }
}
