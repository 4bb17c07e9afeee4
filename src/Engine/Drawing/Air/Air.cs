namespace Kerbline.Engine.Drawing;

/// <summary>What light and weather ask of the shaders.</summary>
[Flags]
internal enum Air
{
    Plain = 0,
    /// <summary>The sun casts shadows.</summary>
    Shadow = 1,
    /// <summary>Lamps shine.</summary>
    Night = 2,
    /// <summary>The ground mirrors.</summary>
    Wet = 4,
    /// <summary>There is a ceiling with lamps instead of the sky.</summary>
    Indoors = 8,
    /// <summary>Only some of the pixels are drawn, see <see cref="Placing.Pattern"/>.</summary>
    Pattern = 16
}
