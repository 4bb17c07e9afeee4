using Kerbline.Engine.Drawing;

namespace Kerbline.Plugins.Outside;

/// <summary>Pictures of people in the simulated network of friends. Each program paints the same one for the same account.</summary>
internal static class Portraits
{
    private const string host = "portraits.invalid";
    private const int size = 64; // pixels

    private static readonly int[] grounds = [0x7FB7D6, 0xC9D68A, 0xE3B48C, 0xB6A4D8], clothes = [0xC8452E, 0x2E6FC8, 0x2B8A57, 0x5A4A7A],
        skins = [0xF0C7A0, 0xD9A273, 0x9C6A44, 0x6B4630], hair = [0x2A1C14, 0x6B3F1D, 0xC99A4A, 0x8A8A8A];

    public static string AddressOf(string account)
    {
        Web.AnswerLocally(host, request => new WebAnswer(200, Paint(new Uri(request.Address).Segments[^1]).ToPng()));
        return $"https://{host}/{Uri.EscapeDataString(account)}";
    }

    private static Picture Paint(string account)
    {
        var chance = new Chance(account.Aggregate(0, static (sum, letter) => unchecked(sum * 31 + letter)));
        var (ground, cloth, skin, top) = (Pick(grounds), Pick(clothes), Pick(skins), Pick(hair));
        return Picture.Paint(size, size, painter =>
        {
            painter.Fill(new Rect(0, 0, size, size), ground);
            painter.Circle(new Vector2(32, -4), 26, cloth);
            painter.Fill(new Rect(26, 14, 12, 14), skin, radius: 5);
            painter.Circle(new Vector2(32, 40), 17, top);
            painter.Circle(new Vector2(32, 35), 14, skin);
            painter.Circle(new Vector2(27, 37), 1.8f, Color.Black);
            painter.Circle(new Vector2(37, 37), 1.8f, Color.Black);
            painter.Line(new Vector2(28, 29), new Vector2(36, 29), Color.Hex(0x8A3B32), 2);
        });

        Color Pick(int[] colors) => Color.Hex(colors[chance.Range(0, colors.Length)]);
    }
}
