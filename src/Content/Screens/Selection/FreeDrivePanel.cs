using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>A place to drive in without a task: a wide picture, and the coins that were found there.</summary>
internal static class FreeDrivePanel
{
    private const float width = PackCard.Width;
    private const float height = PackCard.Height;
    private const float footer = 164;
    private const float side = 40;

    /// <returns>The template.</returns>
    public static SceneObject Make(Area page, MissionPackSelectWindow window)
    {
        var plate = page.Add<PlateWidget>("Free drive template").Wish(width, height);
        plate.Style = Style.Panel;
        var area = plate.Area;
        var panel = plate.Object.Add<MissionPackPanel>();
        var frame = area.Add<Area>("Picture").Covering(new Margins(1));
        (frame.Clips, frame.ClipRadius) = (true, Style.PanelRadius - 1);
        frame.Add<PackSky>("Sky").Covering();
        panel.image = frame.Add<PictureWidget>("View").Covering();
        var ground = frame.Add<PlateWidget>("Ground").At(0, height - footer, width, footer);
        (ground.Style, ground.TakesPointer) = (new PlateStyle(Palette.DeepInk.WithAlpha(0.86f)), false);

        float middle = height - footer / 2;
        panel.nameLabel = area.Text("", TextStyles.Strong(54)).Capitals().FromLeft(side, middle - 26, 560);
        AddOpen(panel, area, middle);
        var ways = area.Row(20, TextAlign.Right).At(width - side - 800, middle - 48, 800, 96);
        var drive = ways.SecondButton("driveLabel", Icons.Play).Wish(height: 96, least: 300);
        drive.Object.Add<TryLook>(look => (look.panel, look.button) = (panel, drive));
        panel.driveButton = drive;
        AddLocked(panel, ways);
        var soon = area.Add<Area>("Coming soon").Covering();
        soon.Text("packSoon", Style.Heading, Palette.SoftText).Capitals().FromRight(width - side, middle, 420);
        panel.comingSoonObject = soon.Object;
        PackNeighbour.Add(plate, window);
        return plate.Object;
    }

    private static void AddOpen(MissionPackPanel panel, Area area, float middle)
    {
        var open = area.Add<Area>("Open").Covering();
        panel.unlockedObject = open.Object;
        panel.missionLineLabel = open.Text("", Style.Soft, Palette.SoftText).FromLeft(side, middle + 34, 620);
        var coins = open.Row(12, TextAlign.Right).At(width - side - 250, 30, 250, 56);
        coins.Object.Add<FoundCoinsLabel>(found => found.panel = panel).label = Pill(coins);

        // The only mission is chosen by itself and has no card.
        var missions = open.Add<Area>("Missions");
        missions.Object.Add<GridLayout>();
        MissionField.Make(missions);
        missions.Object.Active = false;
    }

    private static Label Pill(Area row)
    {
        var plate = row.Add<PlateWidget>("Coins");
        (plate.Style, plate.TakesPointer) = (new PlateStyle(Palette.DeepInk.WithAlpha(0.8f)) { Radius = 28 }, false);
        plate.Wish(height: 56);
        plate.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Gap, stack.Padding, stack.StretchesAcross, stack.VerticalAlign) =
            (true, 14, new Margins(12, 0, 24, 0), false, VerticalAlign.Middle));
        plate.Area.Add<Coin>("Coin").Wish(38, 38);
        return plate.Area.Text(Caption.Plain(""), Style.Value);
    }

    /// <summary>What it costs, and the rank that opens it for nothing, below the name; the button ends the row.</summary>
    private static void AddLocked(MissionPackPanel panel, Area ways)
    {
        const float button = 300, left = 2 * side + button - width, line = 48 + 30;
        var locked = ways.Add<Area>("Locked").Wish(button, 96);
        locked.SecondButton("selectBuy", Icons.Coins).Covering().Become(ButtonLook.Main);
        locked.Icon(Icons.Locked, Palette.Main).At(left, line - 17, 34, 34);
        var price = locked.Text("coinsPrice", Style.Bold).FromLeft(left + 46, line, 170);
        panel.displayIAPCurrencyCost = price.Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.displayFormatLocaleKey, cost.affordable, cost.tooDear) = ("coinsPrice", Palette.Text, Palette.Stop));
        panel.rankLabel = locked.Text("rankPrice", Style.Soft, Palette.SoftText).FromLeft(left + 216, line, 210);
        panel.lockedObject = locked.Object;
    }
}
