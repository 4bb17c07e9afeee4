using Kerbline.Engine.Interface;

namespace Kerbline.Content.Look;

/// <summary>The cuts of letters that the interface uses.</summary>
public static class TextStyles
{
    /// <summary>Big numbers, titles, headings; capitals on buttons with a little room between.</summary>
    public static TextStyle Strong(float size, float spacing = 0) => new(size) { Weight = 800, Width = 75, Spacing = spacing };

    /// <summary>Values, names, tabs; with room between the letters also small labels in capitals.</summary>
    public static TextStyle Value(float size, float spacing = 0) => new(size) { Weight = 600, Width = 75, Spacing = spacing };

    public static TextStyle Text(float size) => new(size);

    public static TextStyle Bold(float size) => new(size) { Weight = 650 };
}
