using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Interface;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Developer;

/// <summary>All vehicles side by side, for developers: one press takes one, whoever owns it. Belongs to the plain menu.</summary>
internal static class PlainGarageScreen
{
    private const float width = 300, height = 60, gap = 20;

    public static void Build(SceneObject root) => root.Window<PlainGarageWindow>(WindowKeys.PlayGarage, WindowGroups.Menu, (window, page) =>
    {
        var part = page.Held(0, 1);
        part.Text(Caption.Plain("PLAIN GARAGE"), TextStyles.Strong(40), Palette.Special).FromLeft(40, 50, 400);
        part.Command(Caption.Plain("Plain menu")).Key(Shortcut.Back).At(40, 980, width, height).Do(window.BackToMainMenu);
        var row = SnappingRow.Make(page, gap);
        row.Scroller.At(0, 880, 1920, height);
        window.list = row.Snap;
        foreach (var vehicle in VehicleList.All.OrderBy(vehicle => vehicle.Item, StringComparer.Ordinal))
        {
            row.Content.Command(Caption.Plain(vehicle.Id)).Wish(width, height)
                .Do(CommonCommands.SetVehicle, (VehicleParam taken) => taken.vehicle = vehicle.Id).Do(window.Place, vehicle.Id);
        }
    });
}
