using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Shop;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.Effects;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;
using VirovovIror.Utilities;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>
/// What lies on the right side of the main menu: coins for a clip under the coins that the player has, and two signs from which a
/// vehicle looks out. Nothing there takes the focus at first; one key goes there.
/// </summary>
internal static class MenuOffers
{
    private const float clipTop = 132, gap = 12, side = (Width - gap) / 2, top = clipTop + RowHeight + gap, moreTop = top + side + gap;

    /// <summary>All of them form one column beside the car.</summary>
    public const float Width = 356, RowHeight = 56;

    /// <summary>Where the next thing below them may begin.</summary>
    public const float Foot = moreTop + RowHeight + gap;

    /// <summary>The menu as it will be, with them.</summary>
    public static void BuildMenu(SceneObject root)
    {
        MenuWithOthersScreen.Build(root);
        var page = root.Get<Window>()!.Area;
        page.OwnedSample();
        page.Held(1, 1).ClipButton().Sum.SetTextDirectly("+75");
        page.Signs();
        page.Held(1, 1).OfferSigns(Foot);
    }

    public static void ShowSample(Window window)
    {
        MenuWithOthersScreen.ShowSample(window);
        var signs = window.Object.GetAllInChildren<MenuSign>(inactiveToo: true);
        signs[0].ShowSample("vehicle18");
        signs[1].ShowSample("scenery05");
        var offer = window.Object.GetInChildren<LimitedTimeButton>(inactiveToo: true)!;
        offer.button.Active = true;
        offer.showEffect.Skip();
        offer.timeLabel.SetTextDirectly("47:12:09");
    }

    /// <summary>Two moving signs, and one that leads to everything.</summary>
    public static Area Signs(this Area page)
    {
        var corner = page.Held(1, 1);
        for (int i = 1; i <= 2; i++)
            corner.MovingSign().At(Style.Right - i * side - (i - 1) * gap, top, side, side);

        if (ChannelEdition.IsOn)
            return corner; // the channel has a button for it

        var more = corner.Card("More").At(Style.Right - Width, moreTop, Width, RowHeight);
        more.Area.Icon(Icons.Nearer, Palette.Main, 2.2f).At(16, 12, 36, 36);
        more.Area.Text("moreShort", TextStyles.Strong(28, 0.012f)).Capitals().FromLeft(66, RowHeight / 2, Width - 82);
        more.With<PlateButton, ShowWithMoreToDrive>().Do(CommonCommands.ShowMoreGames);
        return corner;
    }

    /// <summary>Looks like the coins, since it brings some.</summary>
    /// <param name="corner">The upper right one of the page.</param>
    /// <returns>The button, alone in an element that may slide, and what it pays.</returns>
    public static (PlateButton Button, Label Sum) ClipButton(this Area corner)
    {
        var place = corner.Add<Area>("Clip").PlaceClip(isMenu: true);
        var button = place.Add<Area>("Moving").Covering().QuietButton("clipShort", Icons.Clip).Covering();
        var sum = button.Area.CoinSum("", 32);
        button.Key(new Shortcut(Keys.T, PadButton.LeftStick));
        button.Area.Frame("Pill", Color.Hex(0x0A101C, 0.86f), Color.White.WithAlpha(0.14f), 2).Object.Add<LayoutSize>(size => size.Ignored = true);
        button.Transform.FindChild("Pill")!.ChildIndex = 0;
        button.caption!.Style = TextStyles.Strong(28, 0.012f);
        button.Object.Get<StackLayout>()!.Gap = 12; // a channel pays sums of four digits
        return (button, sum);
    }

    /// <summary>It hangs below the coins; with a result, whose panels leave no room there, it stands beside the rank.</summary>
    public static Area PlaceClip(this Area clip, bool isMenu) =>
        isMenu ? clip.At(Style.Right - Width, clipTop, Width, RowHeight) : clip.At(1056, 56, 274, RowHeight);

    private static Area MovingSign(this Area parent)
    {
        const float room = 48; // a vehicle may look out over the edge
        var place = parent.Add<Area>("Sign");
        var sign = place.Object.Add<MenuSign>(); // not on the button, which stays in faint sight when it is off
        var button = place.Card("Sign").Covering();
        sign.ground = button.Area.Add<PlateWidget>("Ground").Covering(new Margins(3));
        sign.ground.TakesPointer = false;

        // Below the button, which answers the mouse and keys alike.
        var road = button.Area.Add<Area>("Road").At(3, -room, side - 6, side + room);
        road.Clips = true;
        const float width = side + 2 * room;
        var vehicle = sign.vehicle = road.Add<PictureWidget>("Vehicle");
        (vehicle.KeepAspect, vehicle.TakesPointer) = (true, false);
        vehicle.Area.Size = new Vector2(width, width / 1.6f);
        vehicle.Area.Position = new Vector2(0, (side + room) / 2 - width / 3.2f - 14);
        sign.icon = vehicle.Object.Add<CoreUIInteractiveIcon>(icon => icon.image = vehicle);
        vehicle.Object.Add<Effect>(effect => (effect.durationTime, effect.data) = (0.25f, new EffectData
        {
            effectorData = [new ScaleEffectorData { UseUnifiedScale = true, UnifiedFrom = 0.9f, UnifiedTo = 1 }],
            behaviour = [new BehaviourData()]
        }));
        vehicle.Object.Add<InteractiveIconEffectHandler>();
        button.Do(sign.icon.Open);

        var foot = button.Area.Add<PlateWidget>("Foot").At(3, side - 47, side - 6, 44);
        (foot.Style, foot.TakesPointer) = (new PlateStyle(Palette.Ink.WithAlpha(0.86f)) { Radius = 10 }, false);
        sign.thing = foot.Area.Text("", TextStyles.Strong(24)).Capitals().Centred((side - 6) / 2, 22, side - 26);
        sign.thing.SmallestShare = 0.7f;
        return place;
    }
}
