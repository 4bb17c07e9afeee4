using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Tools for testers are dense and plain. Only the letters and colours are those of the game.</summary>
internal static class DeveloperPieces
{
    public static readonly TextStyle Small = TextStyles.Text(22) with { Width = 80 };
    public static readonly TextStyle Strong = TextStyles.Bold(22) with { Width = 80 };

    public static Color Paper => Color.Hex(0xC3D0E6);

    public static Area Board(this Area parent, string name)
    {
        var panel = parent.Add<PlateWidget>(name);
        panel.Style = new PlateStyle(Color.Hex(0x070B14, 0.95f)) { Edge = Palette.Edge, EdgeWidth = 1, Radius = 8 };
        return panel.Area;
    }

    public static PlateButton Command(this Area area, Caption name)
    {
        var button = area.SecondButton(name);
        button.caption!.Style = Strong;
        button.caption.SmallestShare = 0.55f;
        button.caption.CaseFormat = Velmorin.Utility.TextCaseFormat.Raw;
        button.Object.Get<StackLayout>()!.Padding = new Margins(6, 0, 6, 0);
        return button;
    }

    /// <summary>Values may be of any length: what has no room is left out.</summary>
    public static Label Value(this Area area, TextStyle style, Color color)
    {
        var label = area.Text("", style, color);
        label.Overflow = TextOverflow.Dots;
        return label;
    }

    /// <summary>The newest lines of the log.</summary>
    public static void LogLines(this Area area, float left, float top, float width, float height)
    {
        const float pitch = 37;
        var plate = area.Add<PlateWidget>("Log").At(left, top, width, height);
        plate.Style = new PlateStyle(Color.Hex(0x03060C)) { Radius = 6, Edge = Palette.Edge, EdgeWidth = 1 };
        plate.Area.Clips = true;
        int count = (int)(height / pitch);
        var log = plate.Object.Add<LogLines>();
        (log.times, log.texts) = (new Label[count], new Label[count]);
        for (int i = 0; i < count; i++)
        {
            log.times[i] = plate.Area.Text("", Small, Palette.Off).FromLeft(14, 24 + i * pitch, 100);
            log.texts[i] = plate.Area.Value(Small, Paper).FromLeft(122, 24 + i * pitch, width - 136);
        }
    }
}
