using Kerbline.Content.Duels;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using OBRIN;

namespace Kerbline.Content.Screens.People;

/// <summary>Frames round the player's number plate, of which he chooses one.</summary>
internal static class PlateFrame
{
    /// <summary>Text keys begin with "frame". The dearer ones come last.</summary>
    public static readonly IReadOnlyList<string> Names = Array.AsReadOnly(["Plain", "Kerb", "Night", "Taxi"]);

    /// <summary>Units of a frame's picture, and what it leaves free inside.</summary>
    public const float Width = 256, Height = 72, Rim = 9;

    private static readonly IReadOnlyList<(Color First, Color Second)> colors = Array.AsReadOnly(
    [
        (Color.Hex(0x20242E), Color.Hex(0x39404F)), (Palette.Main, Color.White), (Color.Hex(0x3B2C7A), Palette.Special), (Color.Hex(0x1A1F2B), Color.Hex(0xF4E04D)),
    ]);

    /// <summary>Its number; the first one until the player has chosen.</summary>
    public static int Chosen => VanityItemsManager.GetCurrentlySavedOrDefaultVanityItem(DuelTables.Frames)?.id ?? 0;

    public static (Color First, Color Second) ColorsOf(int frame) => colors[frame];

    public static void Paint(Painter painter, Vector2 size, int frame)
    {
        var (first, second) = colors[frame];
        var rect = new Rect(0, 0, size.X, size.Y);
        painter.Clip(rect, size.Y * 0.16f);
        painter.Fill(rect, first);
        Slant.FillRow(painter, rect, size.X / 11, second);
        painter.Back();
    }

    /// <summary>The plate lies in the frame's picture.</summary>
    /// <returns>The picture, and the plate.</returns>
    public static (PictureWidget Frame, NumberPlate Plate) FramedPlate(this Area parent)
    {
        var frame = parent.Add<PictureWidget>("Frame");
        frame.TakesPointer = false;
        return (frame, frame.Area.Add<NumberPlate>("Plate").Covering(new Margins(Rim)));
    }
}
