using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The small map on the screen of the car. Made when the driver first sits there.</summary>
public sealed class CarMap : Behaviour
{
    /// <summary>Units from side to side; a sheet in the world has 100 for a metre.</summary>
    private const float width = 400, unitsPerMetre = 100;

    /// <summary>Signs of far places stay so far from the edge.</summary>
    private const float border = 26;

    /// <summary>Metres.</summary>
    public Vector2 size;

    /// <summary>The driver sits inside and has it before him.</summary>
    public static bool IsSeen => CameraSettingsManager.Instance.currentType == CameraType.Cabin
        && GameManager.Instance?.Vehicle.Alive()?.Object.GetInChildren<CarMap>(inactiveToo: true) != null;

    protected override void Started()
    {
        var place = new SceneObject("Size", Transform);
        float scale = size.X * unitsPerMetre / width;
        place.Transform.LocalScale = new Vector3(scale);
        place.Add<MirrorScaleOnEvent>(words => (words.scale, words.useRotation) = (new Vector3(-scale, scale, scale), false));
        var ground = new SceneObject("Sheet", place.Transform);
        ground.Add<Sheet>(sheet => (sheet.InWorld, sheet.TakesPointers, sheet.Order) = (true, false, -1)); // below the display
        var player = new Vector2(0, -0.2f * width * size.Y / size.X);
        ground.Add<GPSCameraPlayer>(view => view.playerPlace = player);
        var map = ground.GetOrAdd<Area>();
        (map.Size, map.Clips) = (new Vector2(width, width * size.Y / size.X), true);
        SmallMapScreen.AddMap(map, player, border);
    }
}
