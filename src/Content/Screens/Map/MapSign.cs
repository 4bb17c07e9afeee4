using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Map;

/// <summary>A sign that stands for a kind of places on maps.</summary>
public sealed class MapSign : Sign
{
    /// <summary>Units across.</summary>
    public const float Size = 38;

    private const float coinSize = 18;

    private static readonly Color edge = Palette.Ink.WithAlpha(0.7f);
    private static readonly TextStyle letters = TextStyles.Strong(27);

    public MapSignKind Kind { get; set => Change(ref field, value); }

    /// <summary>Round the origin.</summary>
    public static void Paint(Painter painter, MapSignKind kind)
    {
        const float radius = Size / 2;
        if (kind == MapSignKind.Coin)
        {
            painter.Circle(Vector2.Zero, coinSize / 2 + 3, Palette.Ink);
            Coin.Paint(painter, Vector2.Zero, coinSize / 2);
            return;
        }

        bool isNorth = kind == MapSignKind.North;
        painter.Circle(Vector2.Zero, radius, isNorth ? Palette.DeepInk.WithAlpha(0.9f) : edge);
        if (!isNorth)
            painter.Circle(Vector2.Zero, radius - 2, Palette.Main);

        if (IconOf(kind) is { } icon)
            painter.Shape(icon, new Rect(-radius, -radius, Size, Size).Inset(0.2f * Size), Palette.Ink, 2.4f);
        else
            painter.Text(isNorth ? "N" : "P", letters, new Vector2(0, -0.356f * letters.Size), isNorth ? Palette.Text : Palette.Ink, TextAlign.Centre);
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Move(size / 2);
        Paint(painter, Kind);
        painter.Back();
    }

    /// <summary>Null: a letter.</summary>
    private static Outline? IconOf(MapSignKind kind) => kind switch
    {
        MapSignKind.Gate => Icons.Finish,
        MapSignKind.Halt => Icons.StopSign,
        MapSignKind.Chosen => Icons.Destination,
        MapSignKind.Vehicle => Icons.Car,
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

    /// <summary>Whom he follows.</summary>
    Vehicle,
    Coin,
    North
}
