using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Ending;

/// <summary>The right side after a lost run: why, what it cost, and one thing to do better.</summary>
internal static class LostPanel
{
    public const int Causes = 3;

    private const float side = 36;
    private const float inner = ResultScreen.RightWidth - 2 * side;

    public static void Build(ResultWindow window, Area panel)
    {
        panel.Text("resultWhy", Style.SmallCapitals, Palette.SoftText).Capitals().FromLeft(side, 48, 500);
        window.reason = panel.Text("", Style.Heading).FromLeft(side, 98, inner);
        window.causes = new ResultRow[Causes];
        for (int i = 0; i < Causes; i++)
            window.causes[i] = ResultRow.Make(panel, "", Icons.Bump, side, 152 + i * 88, inner);

        panel.Dashes(side, 436, inner);
        var advice = panel.Add<PlateWidget>("Advice").At(side, 472, inner, 164);
        (advice.Style, advice.TakesPointer) =
            (new PlateStyle(Color.Hex(0x1A3450)) { Radius = Style.CardRadius, Edge = Color.Hex(0x2F79BD), EdgeWidth = 2 }, false);
        var disc = advice.Area.Add<PlateWidget>("Disc").At(30, 48, 68, 68);
        disc.Style = new PlateStyle(Palette.Info) { Radius = 34 };
        disc.Area.Icon(Icons.Information, Palette.Ink, 2.2f).Covering(new Margins(12));
        advice.Area.Text("resultNextTime", Style.Bold with { Size = 30 }).FromLeft(124, 44, inner - 160);
        window.advice = advice.Area.Paragraph("", Style.Body with { Size = 26, LineSpacing = 1.25f }, Color.Hex(0xC9DAF0)).At(124, 68, inner - 160, 80);

        panel.Add<Coin>("Coin").At(side + 6, 674, 46, 46);
        window.comfort = panel.Text("", Style.Soft with { Size = 26 }, Palette.SoftText).FromLeft(side + 72, 697, inner - 80);
    }
}
