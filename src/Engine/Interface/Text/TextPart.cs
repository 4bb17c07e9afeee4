namespace Kerbline.Engine.Interface;

/// <summary>Characters of a text that have a colour of their own, such as the unit behind a number.</summary>
public readonly record struct TextPart(int Start, int Length, Color Color);
