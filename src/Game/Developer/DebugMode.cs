using System.Globalization;
using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Cameras;

namespace VirovovIror;

/// <summary>What a picture costs and how far one sees, to be changed while the game runs. Nothing of it is saved.</summary>
public sealed class DebugMode() : DeveloperPanel("Pictures")
{
    private const int shadows = 4, noShadows = 5; // places among the quality levels, as far as there are so many

    private static readonly PerRun<float> cameraFarClipPlaneOfRun = new(() => 200);
    private static readonly PerRun<int> shadowRangeOfRun = new(() => 50);

    private bool shadowToogle = true;
    private bool showSkidmarks;

    /// <summary>Metres that the driving cameras see.</summary>
    public static float cameraFarClipPlane { get => cameraFarClipPlaneOfRun.Value; set => cameraFarClipPlaneOfRun.Value = value; }

    /// <summary>Metres.</summary>
    public static int shadowRange { get => shadowRangeOfRun.Value; set => shadowRangeOfRun.Value = value; }

    /// <summary>Switches between the level with shadows and the one after it.</summary>
    public void ShadowToogle()
    {
        shadowToogle = !shadowToogle;
        ShdowChange();
    }

    public void ShdowChange()
    {
        Quality.Level = shadowToogle ? shadows : noShadows;
        ShadowRange(shadowToogle ? shadowRange : 0);
    }

    public void ShadowRange(int range)
    {
        if (range > 0)
            shadowRange = range;

        Quality.Current = Quality.Current with { ShadowDistance = range };
    }

    /// <summary>Pictures come as fast as they are made, or with the screen.</summary>
    public void UpdateSkidmark()
    {
        showSkidmarks = !showSkidmarks;
        Display.VerticalSync = !showSkidmarks;
    }

    /// <summary>Takes over what the camera has by itself.</summary>
    public void SetupCameraView()
    {
        if (CameraSettingsManager.Instance.CarCamera.Alive() is { } outside)
            cameraFarClipPlane = outside.camera.Far;
    }

    public void CameraVievChange(float metres)
    {
        cameraFarClipPlane = metres;
        var views = CameraSettingsManager.Instance;
        views.CarCamera.Alive()?.camera.Far = MathF.Round(metres);
        views.CabCamera.Alive()?.Far = MathF.Round(metres);
    }

    protected override void Draw(PanelTools tools)
    {
        SetupCameraView();
        tools.Text(string.Create(CultureInfo.InvariantCulture, $"Quality {Quality.Current.Name}, {Clock.RealDelta * 1000:0.0} ms"));
        int level = Quality.Level;
        if (tools.Choice("Quality", ref level, [.. Quality.Levels.Select(known => known.Name)]))
            Quality.Level = level;

        float far = cameraFarClipPlane;
        if (tools.Slider("Sight, m", ref far, 50, 3000))
            CameraVievChange(far);

        float range = Quality.Current.ShadowDistance;
        if (tools.Slider("Shadows, m", ref range, 0, 400))
            ShadowRange((int)MathF.Round(range));

        bool hasShadows = range > 0;
        if (tools.Toggle("Shadows", ref hasShadows))
            ShadowRange(hasShadows ? shadowRange : 0);

        bool isFree = showSkidmarks;
        if (tools.Toggle("Faster than the screen", ref isFree))
            UpdateSkidmark();

        bool hasLines = DebugLines.Visible;
        if (tools.Toggle("Marks in the world", ref hasLines))
            DebugLines.Visible = hasLines;

        if (tools.Button("Display on or off"))
            UI.HalveskCommands.ToggleHUD();

        tools.SameLine();
        if (tools.Button("500 points more"))
            UI.HalveskCommands.AddPoints();

        if (hasLines && Gameplay.GameManager.Instance?.Vehicle.Alive() is { } vehicle)
            DebugUtility.DrawBounds(Util.CalculateObjectBounds(vehicle.Object), GUIStyles.WarningText);
    }
}
