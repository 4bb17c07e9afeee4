using Kerbline.Engine.Interface;

namespace Kerbline.Content.Look;

/// <summary>The colours of the interface: a road at night and one amber light.</summary>
public static class Palette
{
    public static Color Ink => Color.Hex(0x0D1320);
    public static Color DeepInk => Color.Hex(0x080D17);
    public static Color Panel => Color.Hex(0x182338);
    public static Color Raised => Color.Hex(0x23324E);
    public static Color Edge => Color.Hex(0x33456A);
    public static Color ButtonEdge => Color.Hex(0x3B4E74);
    public static Color Dashes => Color.Hex(0x3A4C70);
    public static Color Text => Color.Hex(0xF2F6FC);
    public static Color SoftText => Color.Hex(0xA3B5D0);

    /// <summary>Only for what cannot be used.</summary>
    public static Color Off => Color.Hex(0x64769A);

    /// <summary>The main action, or what is chosen.</summary>
    public static Color Main => Color.Hex(0xFFB422);
    public static Color Go => Color.Hex(0x2FD07A);
    public static Color Stop => Color.Hex(0xFF4B4B);
    public static Color Info => Color.Hex(0x3DA5FF);
    public static Color Special => Color.Hex(0xB684FF);

    /// <summary>Under all that lies over the driving picture. So dark that traffic lights and bright walls behind it do not show.</summary>
    public static PlateStyle HudPlate(float radius) => new(Color.Hex(0x0A101C, 0.9f))
    {
        Radius = radius,
        Edge = Color.White.WithAlpha(0.18f),
        EdgeWidth = 2,
    };
}
