using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>
/// What lies on the right side of the main menu: coins for a clip under the coins that the player has, and two signs from which a
/// vehicle looks out. Nothing there takes the focus at first; one key goes there.
/// </summary>
internal static class MenuOffers
{
    public const float IconSize = 168;

    /// <summary>The menu as it will be, with them.</summary>
    public static void BuildMenu(SceneObject root)
    {
        MenuWithOthersScreen.Build(root);
        var page = root.Get<Window>()!.Area;
        page.OwnedSample();
        Add(page);
    }

    public static void Add(Area page)
    {
        var corner = page.Held(1, 1);
        corner.ClipButton().Sum.SetTextDirectly("+75");
        corner.MovingIcon("vehicle18", "Pelka_Gelato", Palette.Special, VehicleSide.Front).At(Style.Right - IconSize, 222, IconSize, IconSize);
        corner.MovingIcon("scenery05", "Hollin_M8", Palette.Go, VehicleSide.Front).At(Style.Right - 2 * IconSize - 20, 222, IconSize, IconSize);
        corner.MoreSign(Style.Right - 2 * IconSize - 40 - 96, 222);
    }

    /// <summary>Leads to everything else.</summary>
    private static void MoreSign(this Area parent, float left, float top)
    {
        const float width = 96;
        var more = parent.Card("More").At(left, top, width, IconSize);
        more.Area.Icon(Icons.Nearer, Palette.Main, 2.2f).At(width / 2 - 30, 38, 60, 60);
        more.Area.Text("moreShort", TextStyles.Strong(24)).Capitals().Centred(width / 2, IconSize - 25, width - 12);
    }

    /// <summary>Hangs below the coins and looks like them, since it brings some.</summary>
    /// <param name="corner">The upper right one of the page.</param>
    public static (PlateButton Button, Label Sum) ClipButton(this Area corner)
    {
        var button = corner.Row(0, TextAlign.Right).At(Style.Right - 500, 132, 500, 60).QuietButton("clipShort", Icons.Clip).Wish(height: 60);
        button.Key(new Shortcut(Keys.T, PadButton.LeftStick));
        button.Area.Frame("Pill", Color.Hex(0x0A101C, 0.86f), Color.White.WithAlpha(0.14f), 2).Object.Add<LayoutSize>(size => size.Ignored = true);
        button.Transform.FindChild("Pill")!.ChildIndex = 0;
        button.caption!.Style = TextStyles.Strong(28, 0.012f);
        return (button, button.Area.CoinSum("", 32));
    }

    /// <summary>A sign for a vehicle or pack. The vehicle rolls in from the left, then stands and rocks now and then.</summary>
    public static PlateButton MovingIcon(this Area parent, string name, string vehicle, Color color, VehicleSide side)
    {
        var button = parent.Card(name);
        var sign = button.Area.Add<PlateWidget>("Sign").Covering(new Margins(3));
        (sign.Style, sign.TakesPointer) = (new PlateStyle(Color.Lerp(color, Palette.Ink, 0.82f)) { FillBelow = Color.Lerp(color, Palette.Ink, 0.5f), Radius = 12 }, false);
        button.Area.Vehicle(vehicle, -48, -34, IconSize + 96, side);
        var foot = button.Area.Add<PlateWidget>("Foot").At(3, IconSize - 47, IconSize - 6, 44);
        (foot.Style, foot.TakesPointer) = (new PlateStyle(Palette.Ink.WithAlpha(0.86f)) { Radius = 10 }, false);
        var label = foot.Area.Text(name, TextStyles.Strong(24)).Capitals().Centred((IconSize - 6) / 2, 22, IconSize - 26);
        label.SmallestShare = 0.7f;
        return button;
    }
}
