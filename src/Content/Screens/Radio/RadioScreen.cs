using Kerbline.Content.Look;
using Kerbline.Content.Radio;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Radio;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Radio;

/// <summary>The radio of the car: what plays now, and all stations.</summary>
internal static class RadioScreen
{
    private const float width = 900, height = 830, side = 48, rowHeight = 64;

    public static void Build(SceneObject root) => root.Window<RadioWindow>("RadioWindow", WindowGroups.Common, (window, page) =>
    {
        var panel = page.Popup(width, height);
        panel.Text("radioTitle", Style.PopupTitle).Capitals().FromLeft(side, 76, 500);
        var radio = window.Object.Add<RadioScript>();
        window.radioScriptInstance = radio;

        var now = panel.Panel("Now").At(side, 128, width - 2 * side, 112);
        now.Icon(Icons.Music, Palette.Main).At(28, 36, 40, 40);
        radio.WindowSongNameLabel = now.Text(Caption.Plain(""), Style.Bold).FromLeft(92, 56, 500);
        var toggle = now.IconButton(Icons.Play).At(width - 2 * side - 176, 24, 64, 64).Do(radio.StopButton);
        var stop = toggle.Area.Icon(Icons.Pause, Palette.Text);
        stop.Area.Fill(new Margins(14));
        radio.RadioPlayButton = new RadioPlayStopButton { PlayButtonSprite = toggle.icon!.Object, StopButtonSprite = stop.Object };
        now.IconButton(Icons.Skip).At(width - 2 * side - 92, 24, 64, 64).Do(radio.PlayButton);

        var buttons = new RadioPlaylist[Stations.Most];
        for (int i = 0; i < buttons.Length; i++)
            buttons[i] = AddStation(panel.Add<Area>($"Station {i}").At(side, 262 + i * (rowHeight + 6), width - 2 * side, rowHeight));

        radio._radioPlaylistPanel = window.Object.Add<RadioPlaylistPanel>(list => list._playlistButtons = buttons);
        panel.Paragraph("radioOwn", Style.Soft, Palette.SoftText).At(side, height - 136, 450, 100);
        radio.BannerFrame = AddBanner(panel.Add<Area>("Banner").At(side, height - 136, 470, 100));
        panel.MainButton("mapDriveOn", Icons.Steering).Key(Shortcut.Back).At(width - side - 330, height - 136, 330, 88).Closes("RadioWindow");
    });

    /// <summary>The driver likes music, but has switched it off.</summary>
    public static void BuildMuted(SceneObject root) => root.Window<RadioMusicMutedWindow>("RadioMusicMutedWindow", WindowGroups.Common, (window, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Music, Palette.Info);
        frame.Title.SetText("radioMutedTitle");
        frame.Text.SetText("radioMutedText");
        frame.Buttons.SecondButton("radioMutedStay").Wish(height: 80, least: Style.SecondLeast).Closes("RadioMusicMutedWindow");
        frame.Buttons.Spring();
        frame.Buttons.MainButton("radioMutedOn").Key(Shortcut.Confirm).Wish(height: 88, least: 360).Do(window.ToggleMusic);
    });

    /// <summary>In the place of the hint on own stations, while a song about this game plays.</summary>
    private static RadioBannerFrame AddBanner(Area place)
    {
        const float picture = 470, shape = 660f / 948;
        (place.Clips, place.ClipRadius) = (true, Style.CardRadius);
        place.Add<PlateWidget>("Ground").Covering().Style = new PlateStyle(Palette.Panel);
        var view = place.Add<PictureWidget>("View").At(0, -0.62f * (picture / shape - 100), picture, picture / shape);
        var link = place.IconButton(Icons.Network).At(picture - 76, 18, 64, 64);
        var button = link.Object.Add<RadioSocialButton>();
        (button.Name, place.Object.Active, link.Object.Active) = ("web", false, false);
        link.Do(button.OpenURL);
        return new RadioBannerFrame { BannerContainer = place.Object, BannerImage = view, SocialButtons = [button] };
    }

    private static RadioPlaylist AddStation(Area place)
    {
        var row = place.ListRow(Caption.Plain(""), Icons.Next).Covering();
        row.Area.Spring();
        var silent = row.Area.Text("radioNotAvailable", Style.Soft, Palette.Stop).Wish(least: 0);
        var current = place.Frame("Current", Palette.Main.WithAlpha(0.12f), Palette.Main, 2);
        (current.TakesPointer, current.Object.Active) = (false, false);
        return place.Object.Add<RadioPlaylist>(station =>
        {
            (station.myLabel, station.currentMark, station.silentMark) = (row.caption!, current.Object, silent.Object);
            row.Do(station.ChangePlaylist);
        });
    }
}
