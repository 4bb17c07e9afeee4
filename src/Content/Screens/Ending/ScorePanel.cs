using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>The left side of the end screen: medal, verdict, points, and where they lie between lost and gold.</summary>
internal static class ScorePanel
{
    private const float width = 720;
    private const float height = 768;
    private const float middle = width / 2;

    // The bar: 0 lies at a third, gold in the middle of the rest.
    private const float barLeft = 78;
    private const float barWidth = 564;
    private const float barTop = 686;
    private const float barHeight = 18;
    private const float zero = barLeft + barWidth / 3;
    private const float gold = (zero + barLeft + barWidth) / 2;

    public static void Build(ResultWindow window, Area page)
    {
        var panel = page.Panel("Score").At(Style.SideMargin, 152, width, height);
        window.score = panel.Object;
        var picture = panel.Add<Area>("Picture").Covering(new Margins(2));
        (picture.Clips, picture.ClipRadius) = (true, Style.PanelRadius - 2);
        AddMedals(window, picture);

        var number = panel.Row(16, TextAlign.Centre, VerticalAlign.Bottom).At(0, 466, width, 150);
        window.timeScoreLabel = number.Text(Caption.Plain(""), TextStyles.Strong(126));
        var unit = number.Column(2).Wish(height: 96);
        unit.Text("resultPoints", TextStyles.Value(36), Palette.SoftText);
        window.begunWith = unit.Text("", Style.Soft with { Size = 24 }, Palette.SoftText);
        window.verdict = panel.Text("", Style.Soft with { Size = 26 }, Palette.SoftText).Centred(middle, 636, width - 60);
        AddBar(window, panel);
        AddPostcard(window, panel);
    }

    /// <summary>Beside the medal that is to be shown to others.</summary>
    private static void AddPostcard(ResultWindow window, Area panel)
    {
        const float length = 160, edge = 12;
        var shortcut = new Shortcut(Keys.P, PadButton.RightStick);
        var corner = panel.Add<Area>("Postcard").At(width - edge - length, 24, length, Style.IconButtonSize + 50);
        window.postcard = corner.Object;
        corner.IconButton(Icons.Picture).Do(window.SendPostcard).At((length - Style.IconButtonSize) / 2, 0, Style.IconButtonSize, Style.IconButtonSize)
            .Object.Add<ShortcutReader>(reader => reader.shortcut = shortcut);
        var words = corner.Row(8, TextAlign.Centre).At(0, Style.IconButtonSize + 10, length, 36);
        var sign = words.Add<KeySign>("Key");
        (sign.Shortcut, sign.Height) = (shortcut, 32);
        words.Text("resultPostcard", Style.Soft, Palette.SoftText);
    }

    private static void AddMedals(ResultWindow window, Area picture)
    {
        var rays = picture.Add<Rays>("Rays").Covering();
        window.rays = rays.Object;
        var won = picture.Add<Area>("Medals").Covering();
        window.medals = new SceneObject[3];
        for (int stars = 1; stars <= 3; stars++)
            window.medals[stars - 1] = Hang(won, stars).Object;

        window.medalEffect = won.Springing();
        window.noMedal = Hang(picture, 0).Object;

        var passed = Stamp.Make(picture, "resultPassed", Palette.Go, new Vector2(middle, 404));
        var failed = Stamp.Make(picture, "resultNotPassed", Palette.Stop, new Vector2(middle, 404));
        (window.passStickerEffect, window.failStickerEffect) = (passed.Stamped(), failed.Stamped());
    }

    private static Medal Hang(Area picture, int stars)
    {
        var medal = picture.Add<Medal>($"{stars} stars").At(middle - Medal.Radius, 0, 2 * Medal.Radius, Medal.Middle + Medal.Radius);
        medal.Stars = stars;
        return medal;
    }

    private static void AddBar(ResultWindow window, Area panel)
    {
        var track = panel.Add<PlateWidget>("Track").At(barLeft, barTop, barWidth, barHeight);
        track.Style = Style.Track with { Radius = barHeight / 2, EdgeWidth = 1.5f };
        window.sliderRed = Fill(panel, barLeft, zero - barLeft, Palette.Stop, Slider.Direction.RightToLeft);
        window.sliderGreen = Fill(panel, zero, barLeft + barWidth - zero, Palette.Go, Slider.Direction.LeftToRight);

        var mark = panel.Add<PlateWidget>("Zero").At(zero - 2, barTop - 6, 4, barHeight + 12);
        mark.Style = new PlateStyle(Palette.Text) { Radius = 2 };
        var end = panel.Add<PlateWidget>("Lost").At(barLeft - 18, barTop + barHeight / 2 - 18, 36, 36);
        end.Style = new PlateStyle(Color.Hex(0x0B111D)) { Radius = 18 };
        end.Area.Icon(Icons.No, Palette.Stop, 3).Covering(new Margins(8));
        var star = panel.Add<Stars>("Gold").At(gold - 20, barTop + barHeight / 2 - 20, 40, 40);
        (star.Of, star.Won) = (1, 1);

        var letters = TextStyles.Value(25);
        window.failPoints = panel.Text(Caption.Plain(""), letters, Palette.SoftText).Centred(barLeft, barTop + 46, 120);
        panel.Text(Caption.Plain("0"), letters, Palette.SoftText).Centred(zero, barTop + 46, 60);
        window.goldPoints = panel.Text(Caption.Plain(""), letters, Palette.SoftText).Centred(gold, barTop + 46, 120);
    }

    /// <summary>Only shows its value: nobody can move it.</summary>
    private static Slider Fill(Area panel, float left, float length, Color color, Slider.Direction direction)
    {
        var slider = panel.Add<Slider>("Points").At(left, barTop, length, barHeight);
        (slider.Interactive, slider.TakesFocus, slider.direction) = (false, false, direction);
        var filled = slider.Area.Add<PlateWidget>("Filled").Covering();
        (filled.Style, filled.TakesPointer) = (new PlateStyle(color) { Radius = 3 }, false);
        slider.fillRect = filled.Area;
        return slider;
    }
}
