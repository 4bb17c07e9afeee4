namespace Kerbline.Engine.Interface;

/// <summary>One character in one cut of a font.</summary>
/// <param name="Face">The font that has it: the game's own or one of the system.</param>
/// <param name="Advance">Way to the next one as a part of the size.</param>
/// <param name="Kerning">Takes part in the fine distances between pairs.</param>
/// <param name="Spaced">Extra room between letters counts for it.</param>
internal readonly record struct Letter(int Character, FontFace Face, ushort Glyph, float Advance, bool Kerning, bool Spaced);
