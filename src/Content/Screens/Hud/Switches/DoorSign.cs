using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Beside the bus while it stands at its stop, where it leaves the frame free: a press opens the doors. It says how to stop while the bus only
/// rolls in.
/// </summary>
public sealed class DoorSign : Element
{
    private WaypointManager? route;

    /// <summary>The others lie on it.</summary>
    public SceneObject plate = null!;
    public SceneObject open = null!;
    public SceneObject stop = null!;
    public SceneObject nearer = null!;

    public static void Add(Area page)
    {
        const float width = 800, height = 68, gap = 8;
        var place = page.Held(0.5f, 0).Row(0, TextAlign.Right)
            .At(InstrumentsScreen.HintRight - width, InstrumentsScreen.HintTop - gap - height, width, height); // over other hints
        place.GoesWhileRewinding();
        var plate = place.Add<PlateWidget>("Doors");
        plate.Style = Palette.HudPlate(18) with { Edge = Palette.Go, EdgeWidth = 3 };
        plate.Wish(height: height);
        plate.Object.Add<StackLayout>(row => (row.IsRow, row.Gap, row.Padding, row.StretchesAcross, row.VerticalAlign) =
            (true, 16, new Margins(20, 0, 24, 0), false, VerticalAlign.Middle));
        plate.Area.Icon(Icons.Bus, Palette.Go).Wish(40, 40);
        var open = KeyHint.Make(plate.Area, "hudOpenDoors", DriverActions.Doors).Object;
        var stop = plate.Area.Text("hudStopForDoors", TextStyles.Bold(24)).Wish(least: 0).Object;
        var nearer = plate.Area.Text("hudFarFromKerb", TextStyles.Bold(24)).Wish(least: 0).Object;
        var button = HudButton.Over(plate.Area, 18).Do(DriverSwitches.Doors);
        button.Object.GetOrAdd<LayoutSize>().Ignored = true;
        page.Object.Add<DoorSign>(sign => (sign.plate, sign.open, sign.stop, sign.nearer) = (plate.Object, open, stop, nearer));
        plate.Object.Active = false;
    }

    protected override void Frame()
    {
        route = route.Alive() ?? WaypointManager.Instance;
        var next = route?.ActiveWaypoint as BusStop;
        bool isThere = next is { playerInside: true };
        plate.Active = isThere;
        if (!isThere)
            return;

        bool canOpen = next!.CanOpenDoors, isFar = next.IsFarFromKerb;
        (open.Active, stop.Active, nearer.Active) = (canOpen, !canOpen && !isFar, isFar);
    }
}
