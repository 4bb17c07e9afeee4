using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Interface;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The small map on the screen of the car. Made when the driver first sits there.</summary>
public sealed class CarMap : Behaviour
{
    /// <summary>Units from side to side.</summary>
    private const float width = 400;

    /// <summary>Signs of far places stay so far from the edge.</summary>
    private const float border = 26;

    /// <summary>Width by height: in a narrower window the middle of the car lies beside the picture.</summary>
    private const float narrowest = 1.25f;

    /// <summary>Metres.</summary>
    public Vector2 size;

    /// <summary>The driver sits inside and has it before him.</summary>
    public static bool IsSeen => CameraSettingsManager.Instance.currentType == CameraType.Cabin && Display.Width >= narrowest * Display.Height
        && GameManager.Instance?.Vehicle.Alive()?.Object.GetInChildren<CarMap>(inactiveToo: true) != null;

    protected override void Started()
    {
        var map = CarSheet.Add(Transform, size, width);
        var player = new Vector2(0, -0.2f * width * size.Y / size.X);
        map.Object.Add<GPSCameraPlayer>(view => view.playerPlace = player);
        SmallMapScreen.AddMap(map, player, border);
        World.Single<MatchSigns>()?.LookNow();
    }
}
