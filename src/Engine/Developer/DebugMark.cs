namespace Kerbline.Engine.Developer;

/// <summary>One line in the world, or one text at a point of it.</summary>
internal readonly record struct DebugMark(Vector3 From, Vector3 To, Color Color, double Until, string? Text = null);
