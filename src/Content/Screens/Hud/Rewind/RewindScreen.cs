using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Bindings;
using Velmorin.Data.Preferences;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The timeline on which the driver winds back, in place of his switches.</summary>
internal static class RewindScreen
{
    private const float bottom = 1048; // in line with map and speed
    private const float width = 1120;
    private const float height = 160;
    private const float side = 28;
    private const float handle = 60;

    /// <summary>Of the buttons at the right, with the longest signs of keys.</summary>
    private const float driveOnLength = 370, endLength = 430;

    public static void Build(SceneObject root) => root.Window<TimeRewindHud>("TimeRewind", WindowGroups.Hud, (window, page) =>
    {
        var foot = page.Held(0.5f, 0);
        var panel = foot.Plate("Timeline", 20).At(960 - width / 2, bottom - height, width, height);
        panel.Icon(Icons.Rewind, Palette.Main).At(side, 18, 44, 44);
        var past = panel.Text(Caption.Plain(""), TextStyles.Strong(46)).FromLeft(side + 60, 40, 200).Running();
        past.Object.Add<RewoundTime>(time => time.label = past);
        var hints = panel.Row(28).At(side + 270, 18, 460, 44);
        var both = KeyHint.Make(hints, "rewindWind", DriverActions.SteerLeft, DriverActions.SteerRight);
        var cancel = KeyHint.Make(hints, "rewindCancel", DriverActions.Pause);
        var back = KeyHint.Make(hints, "rewindBack", DriverActions.SteerLeft);
        var driveOn = AddDriveOn(panel);
        var end = window.Object.Add<RewindEnd>();
        var endButton = panel.SecondButton("endDrive", Icons.Finish).Key(new Shortcut(Keys.Enter, PadButton.North))
            .At(width - side - endLength, 12, endLength, 60).Do(end.End);
        endButton.TakesFocus = false;
        (end.button, end.back, end.both, end.cancel) = (endButton.Object, back.Object, both.Object, cancel.Object);
        window.Object.Add<GameRewindSliderBinding>(binding => binding.playButton = driveOn.Object);

        AddHandle(panel, side, Icons.Back, MoveRecording.Direction.Decreasing);
        AddHandle(panel, width - side - handle, Icons.Next, MoveRecording.Direction.Increasing);
        var line = panel.ValueBar().At(side + handle + 32, 84, width - 2 * (side + handle + 32), handle);
        line.TakesFocus = false;
        line.Object.Add<FloatPropertyValueBinding>(binding =>
            (binding.prefKey, binding.dataContainerKey) = (PropertyKeys.TimeRewindValue.Key, Persistence.VolatileName));
        AddReason(foot, window);
    });

    /// <summary>Asks a driver who has no rewind left in this run.</summary>
    public static void BuildOffer(SceneObject root) => root.Window<ModalWindow>(WindowKeys.TimeRewindOnDemand, WindowGroups.Common, (window, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Rewind, Palette.Main, more: ShopGoods.AreSold ? 92 : 0);
        frame.Title.SetText("rewindNoneTitle");
        frame.Text.SetText("rewindNoneText");
        var ways = ShopGoods.AreSold ? frame.MoreButtons() : frame.Buttons;
        AddPrice(ways.SecondButton("coinsPrice", ShopGoods.AreSold ? Icons.Shop : Icons.Coins).Wish(height: 80, least: Style.SecondLeast), window);
        ways.SecondButton("skipClip", Icons.Clip).Wish(height: 80, least: 0).Do(HUDCommands.WatchWideoForTimeRewind)
            .With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.Crash);
        frame.Buttons.Spring();
        frame.Buttons.MainButton("rewindDriveOn", Icons.Play).Key(Shortcut.Back).Wish(height: 88, least: 300)
            .Closes(WindowKeys.TimeRewindOnDemand);
    });

    /// <summary>The button buys endless rewinds and names their price.</summary>
    internal static OfferedIfPayable AddPrice(PlateButton button, Window window)
    {
        var caption = button.caption!.Object;
        var shop = window.Object.Add<UnlimitedRewindFromStore>(made =>
        {
            made.isInapp = ShopGoods.AreSold;
            made.price = made.isInapp ? null : caption.Add<DisplayStoreItemCurrencyCost>(cost =>
                (cost.displayFormatLocaleKey, cost.affordable, cost.tooDear) = ("coinsPrice", Palette.Text, Palette.SoftText));
        });
        if (shop.isInapp)
            caption.Add<DisplayItemPrice>(price => price.itemID = shop.storeItemKey);

        button.Do(shop.BuyUnlimitedRewind);
        return window.Object.Add<OfferedIfPayable>(offer => offer.button = button.Object);
    }

    /// <summary>With the key that does the same.</summary>
    private static PlateButton AddDriveOn(Area panel)
    {
        var button = panel.MainButton("rewindDriveOn", Icons.Play).At(width - side - driveOnLength, 12, driveOnLength, 60).Do(HUDCommands.StopTimeRewindBullet);
        button.TakesFocus = false;
        button.Area.Spring();
        var key = button.Area.Add<KeySign>("Key");
        (key.Look, key.Height) = KeySign.On(ButtonLook.Main);
        button.Object.Add<KeyHint>(hint => (hint.actions, hint.signs, hint.words) = ([DriverActions.Accelerate], [key], button.caption!));
        return button;
    }

    /// <summary>Above the timeline: what has gone wrong.</summary>
    private static void AddReason(Area foot, Window window)
    {
        var row = foot.Row(0, TextAlign.Centre).At(960 - width / 2, bottom - height - 76, width, 60);
        var plate = row.Add<PlateWidget>("Reason").Wish(height: 60);
        (plate.Style, plate.TakesPointer) = (new PlateStyle(Palette.Stop) { Radius = 14 }, false);
        plate.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Padding, stack.VerticalAlign) = (true, new Margins(28, 0, 28, 0), VerticalAlign.Middle));
        var words = plate.Area.Text("", TextStyles.Bold(30), Palette.Ink).Wish(least: 0);
        plate.Object.Active = false;
        window.Object.Add<RewindReason>(why => (why.plate, why.words) = (plate.Object, words));
    }

    private static void AddHandle(Area panel, float left, Outline icon, MoveRecording.Direction direction)
    {
        var place = panel.Field("Wind", new PlateStyle(Palette.Raised) { Radius = 14, Edge = Palette.ButtonEdge, EdgeWidth = 2 })
            .At(left, 84, handle, handle).Area;
        place.Icon(icon, Palette.Text, 2.4f).At(13, 13, 34, 34);
        HudButton.Over(place, 14).Object.Add<MoveRecording>(move => move.direction = direction);
    }
}
