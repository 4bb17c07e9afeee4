using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Ending;

/// <summary>A place for each coin that lies about: found ones are in it, those of the last drive shine.</summary>
public sealed class CoinBoard : Sign
{
    public const int Columns = 10;

    public int All { get; set => Change(ref field, value); }

    public int Found { get; set => Change(ref field, value); }

    /// <summary>Of the found ones.</summary>
    public int New { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        float pitch = size.X / Columns, radius = pitch * 0.36f;
        for (int i = 0; i < All; i++)
        {
            var centre = new Vector2((i % Columns + 0.5f) * pitch, size.Y - (i / Columns + 0.5f) * pitch);
            if (i >= Found)
            {
                painter.Circle(centre, radius, Palette.Edge);
                painter.Circle(centre, radius - 3, Color.Hex(0x141D30));
                continue;
            }

            if (i >= Found - New)
                painter.Circle(centre, radius * 1.28f, Palette.Main.WithAlpha(0.3f));

            Coin.Paint(painter, centre, radius);
        }
    }
}
