using Kerbline.Content.Look;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Names over the shops, one a row, and below them the plates with the numbers of houses.</summary>
internal static class SignPicture
{
    private const int Width = 512, RowHeight = 64;

    private const FacadeLayer Fashion = FacadeLayer.ShopWide, Food = FacadeLayer.ShopTall, Books = FacadeLayer.ShopBooks,
        Home = FacadeLayer.ShopHome, Cakes = FacadeLayer.ShopCakes, Medicine = FacadeLayer.ShopMedicine;

    private static readonly (string Text, int Back, int Letters, FacadeLayer Goods)[] signs =
    [
        ("BAKERY", 0x7C2F2A, 0xF6E3C0, Cakes), ("Ida's Flowers", 0xF3D9DD, 0xA23B58, Food), ("BOOKS", 0x24456B, 0xF2EFE6, Books),
        ("CAFE MILL", 0x1F1F22, 0xE2C47C, Cakes), ("Pharmacy", 0xE9F2EA, 0x2A8A4A, Medicine), ("HARDWARE", 0xE7A12C, 0x28292C, Home),
        ("Greengrocer", 0x2F6B3C, 0xF5F3EA, Food), ("PELKA BIKES", 0x2B4C5E, 0xF6C95A, FacadeLayer.ShopBikes),
        ("Tailor", 0xF0E2C4, 0x7A4A22, Fashion), ("MUSIC", 0x5B2F5E, 0xF4DDF0, FacadeLayer.ShopMusic), ("Optician", 0xF4F4F0, 0x2F5F9E, Home),
        ("PIZZA", 0xB5342C, 0xFFF3DC, Food), ("Toys", 0xF2C84B, 0xB0342C, FacadeLayer.ShopToys), ("CITY BANK", 0x1E2F45, 0xE8EEF4, FacadeLayer.Bank),
        ("Shoes", 0x3C3A38, 0xEDE6DA, Fashion), ("Hair", 0xD9E6E4, 0x2F6F6C, Fashion),
        ("STATION BAKERY", 0x7C2F2A, 0xF6E3C0, Cakes), ("MARKET HALL", 0x2F6B3C, 0xF5F3EA, Food),
        ("CINEMA", 0x16181F, 0xFFC23A, Books), ("SCHOOL", 0x2B4C7E, 0xF4F1E8, Books), ("ARCADE", 0xF4F1E8, 0xB5342C, Fashion),
        ("HOTEL", 0x22394F, 0xF6E3C0, Home), ("OPERA CAFE", 0x6E2530, 0xF2D9A0, Cakes), ("TOWER OFFICES", 0xEEF2F4, 0x2F5F7A, Home),
        ("CITY GARAGE", 0x2B2D31, 0xF2C230, Home), ("OLD PORT", 0x2F7F93, 0xF4F1E8, Food), ("BEACON HALL", 0xE2573F, 0xF9F5EC, Books),
        ("CASINO", 0x3A1420, 0xFFD27A, Home), ("GALLERY", 0xF4F1E8, 0x22394F, Books), ("VILLAGE SHOP", 0x2F6B3C, 0xF5F3EA, Food)
    ];

    /// <summary>House numbers go from 1 up to this one.</summary>
    public const int Numbers = 64;

    private const int NumbersInRow = Width / RowHeight;

    private static int Rows => signs.Length + Numbers / NumbersInRow;

    /// <summary>Usual shops; behind them come the names of well-known houses.</summary>
    public static int Shops => 16;

    /// <summary>Of a text, as a part of the picture.</summary>
    public static Rect PartOf(string text) => Part(RowOf(text));

    public static int RowOf(string text) => Array.FindIndex(signs, sign => sign.Text == text);

    /// <summary>The wall with the window that suits the name.</summary>
    public static FacadeLayer GoodsOf(int row) => signs[row].Goods;

    public static Rect Part(int row) => new(0, 1 - (row + 1f) / Rows, 1, 1f / Rows);

    /// <summary>
    /// The plate of a house. Odd and even ones lie in rows of their own: where the picture is mirrored, a row changes places within
    /// itself, and still each side of the street has its own.
    /// </summary>
    public static Rect PartOfNumber(int number)
    {
        int place = (number - 1) / 2, row = place / NumbersInRow * 2 + (number - 1) % 2;
        var whole = Part(signs.Length + row);
        return whole with { X = (float)(place % NumbersInRow) / NumbersInRow, Width = 1f / NumbersInRow };
    }

    public static Picture Make() => Picture.Paint(Width, RowHeight * Rows, painter =>
    {
        for (int i = 0; i < signs.Length; i++)
        {
            var (text, back, letters, _) = signs[i];
            // Row 0 is on top.
            float bottom = (Rows - 1 - i) * RowHeight;
            painter.Fill(new Rect(0, bottom, Width, RowHeight), Color.Hex(back));
            painter.Frame(new Rect(5, bottom + 5, Width - 10, RowHeight - 10), Color.Hex(letters, 0.5f), 2);
            var style = i < Shops ? TextStyles.Strong(44) : TextStyles.Strong(58, spacing: 0.1f);
            float width = style.Measure(text).X;
            if (width > Width - 60)
                style = style with { Size = style.Size * (Width - 60) / width };
            painter.Text(text, style, new Vector2(Width / 2f, bottom + RowHeight / 2f - style.Size * 0.36f), Color.Hex(letters),
                TextAlign.Centre);
        }

        for (int number = 1; number <= Numbers; number++)
        {
            var part = PartOfNumber(number);
            var plate = new Rect(part.X * Width, part.Y * RowHeight * Rows, RowHeight, RowHeight);
            painter.Fill(plate, Color.Hex(0x24456B));
            painter.Frame(plate.Inset(4), Color.Hex(0xF4F1E8), 3);
            painter.Text($"{number}", TextStyles.Strong(40), plate.Centre - new Vector2(0, 14.5f), Color.Hex(0xF4F1E8), TextAlign.Centre);
        }
    });
}
