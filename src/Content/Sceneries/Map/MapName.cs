namespace Kerbline.Content.Sceneries.Map;

/// <summary>A name on the map.</summary>
/// <param name="TextKey">Of its text.</param>
/// <param name="At">Its middle, as the map shows it.</param>
/// <param name="Turn">Degrees clockwise from writing to the right.</param>
/// <param name="Room">Metres that the name may be long; none for places.</param>
public readonly record struct MapName(string TextKey, Vector2 At, float Turn, float Room);
