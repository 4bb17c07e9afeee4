using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror.Cameras;
using VirovovIror.Controls;

namespace Kerbline.Content.Player;

/// <summary>The part of the screen where the road is seen: dragging there turns the view. Everything else on the screen lies over it.</summary>
internal sealed class FreeView : ClearWidget
{
    private const int Lowest = -100;

    public static void Add()
    {
        var sheet = new SceneObject("Free view").Add<Sheet>(sheet => sheet.Order = Lowest);
        var surface = sheet.Object.GetOrAdd<Area>().Add<FreeView>("Surface");
        surface.Area.Fill();
        surface.Object.Add<CameraFreeMove>();
        surface.Object.Add<MouseSteer>();
        surface.Object.Add<MousePedal>(pedal => (pedal.name, pedal.button) = (ControlNames.Throttle, MouseButton.Left));
        surface.Object.Add<MousePedal>(pedal => (pedal.name, pedal.button) = (ControlNames.Brakes, MouseButton.Right));
    }
}
