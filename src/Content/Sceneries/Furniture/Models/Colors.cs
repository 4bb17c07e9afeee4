using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What street furniture is made of.</summary>
internal static class Colors
{
    public static Finish Iron => Make(0x6B7278);

    public static Finish Steel => Make(0x9AA0A4);

    public static Finish Wood => Make(0x9A6B42);

    public static Finish Bark => Make(0x5F5145);

    public static Finish Make(int color) => new(Color.Hex(color));

    /// <summary>Shines as soon as the town lights its lamps.</summary>
    public static Finish LampGlass => new(new Color(1, 0.93f, 0.78f)) { Glow = 0.9f, Channel = GlowChannel.AtNight };
}
