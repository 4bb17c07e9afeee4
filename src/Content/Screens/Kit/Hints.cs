using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>What keys and pad buttons mean on a screen, and what the player owns.</summary>
public static class Hints
{
    /// <summary>Over a picture, too.</summary>
    private static readonly TextStyle readable = Style.Soft with { Width = 80, Edge = Palette.DeepInk, EdgeWidth = 4 };

    /// <summary>Key signs with their meaning at the lower right. Where the main button stands there, see <see cref="HintsBeside"/>.</summary>
    public static Area KeyHints(this Area page, params ReadOnlySpan<(Shortcut[] Keys, Caption Meaning)> hints)
    {
        var row = page.Edge(1, 0).Row(36, TextAlign.Right).At(Style.Right - 1100, 986, 1100, 36);
        AddHints(row, hints);
        return row;
    }

    /// <summary>The same at the left of a main button, before which it is called.</summary>
    public static void HintsBeside(this Area corner, params ReadOnlySpan<(Shortcut[] Keys, Caption Meaning)> hints)
    {
        var row = corner.Row(30);
        row.Object.Get<StackLayout>()!.Padding = new Margins(0, 0, 16, 0);
        AddHints(row, hints);
    }

    /// <summary>A dark pill for what the player owns: a sign and a number, which becomes smaller where the row has no room for millions.</summary>
    /// <returns>The number.</returns>
    public static Label Coins(this Area row)
    {
        var pill = row.Pill().Wish(height: 60, least: 0);
        pill.Add<Coin>("Coin").Wish(40, 40);
        var number = pill.Text(Caption.Plain("0"), Style.Value with { Size = 37, Weight = 700 }).Wish(least: 0);
        number.SmallestShare = 0.6f;
        return number;
    }

    /// <summary>Rank, points on the way to the next one, and their share.</summary>
    public static (RankShield Shield, Label Name, Label Points, ProgressBar Bar) Rank(this Area row)
    {
        var pill = row.Pill();
        var shield = pill.Add<RankShield>("Shield").Wish(46, 50);
        var way = pill.Add<Area>("Way").Wish(196, 60);
        var name = way.Text("", Style.SmallCapitals with { Size = 23 }, Palette.SoftText).Capitals().FromLeft(0, 20, 110);
        var points = way.Text("", Style.SmallCapitals with { Size = 23, Spacing = 0 }, Palette.SoftText).FromRight(196, 20, 120);
        var bar = way.Add<ProgressBar>("Bar").At(0, 38, 196, 10);
        bar.Filling = Palette.Info;
        return (shield, name, points, bar);
    }

    private static void AddHints(Area row, ReadOnlySpan<(Shortcut[] Keys, Caption Meaning)> hints)
    {
        foreach (var (keys, meaning) in hints)
        {
            var hint = row.Row(8);
            foreach (var key in keys)
            {
                var sign = hint.Add<KeySign>("Key");
                (sign.Shortcut, sign.Height) = (key, 34);
            }

            hint.Text(meaning, readable, Palette.SoftText);
        }
    }

    private static Area Pill(this Area row)
    {
        var pill = row.Add<PlateWidget>("Pill");
        (pill.Style, pill.TakesPointer) = (new PlateStyle(Color.Hex(0x0A101C, 0.86f)) { Radius = 30 }, false);
        pill.Object.Add<StackLayout>(stack =>
        {
            (stack.IsRow, stack.Gap, stack.Padding) = (true, 12, new Margins(10, 0, 26, 0));
            (stack.StretchesAcross, stack.VerticalAlign) = (false, VerticalAlign.Middle);
        });
        return pill.Wish(height: 60).Area;
    }
}
