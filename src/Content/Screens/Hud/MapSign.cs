using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>A round sign that stands for a place on maps.</summary>
public sealed class MapSign : Sign
{
    private static readonly Color edge = Palette.Ink.WithAlpha(0.7f);

    public MapSignKind Kind { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        float radius = size.X / 2;
        bool isNorth = Kind == MapSignKind.North;
        painter.Circle(size / 2, radius, isNorth ? Palette.DeepInk.WithAlpha(0.9f) : edge);
        if (!isNorth)
            painter.Circle(size / 2, radius - 2, Palette.Main);

        if (IconOf(Kind) is { } icon)
        {
            painter.Shape(icon, new Rect(0, 0, size.X, size.Y).Inset(0.2f * size.X), Palette.Ink, 2.4f);
            return;
        }

        var letters = TextStyles.Strong(MathF.Round(0.72f * size.Y));
        painter.Text(isNorth ? "N" : "P", letters, size / 2 - new Vector2(0, 0.356f * letters.Size), isNorth ? Palette.Text : Palette.Ink, TextAlign.Centre);
    }

    /// <summary>Null: a letter.</summary>
    private static Outline? IconOf(MapSignKind kind) => kind switch
    {
        MapSignKind.Gate => Icons.Finish,
        MapSignKind.Halt => Icons.StopSign,
        MapSignKind.Chosen => Icons.Destination,
        _ => null
    };
}

public enum MapSignKind
{
    Parking,
    Gate,

    /// <summary>A stop on the way.</summary>
    Halt,

    /// <summary>Where the player wants to be led.</summary>
    Chosen,
    North
}
