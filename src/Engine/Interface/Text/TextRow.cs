namespace Kerbline.Engine.Interface;

/// <summary>A line of a shown text.</summary>
/// <param name="Start">Its first character.</param>
/// <param name="Place">Left end of the base line, from the lower left corner of the area.</param>
internal readonly record struct TextRow(int Start, Vector2 Place, TextStyle Style);
