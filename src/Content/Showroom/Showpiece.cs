namespace Kerbline.Content.Showroom;

/// <summary>Something that tools draw and measure by its name.</summary>
/// <param name="Kind">"scene", "vehicle", "screen", "postcard" or "level".</param>
/// <param name="Name">Tells it apart within its kind.</param>
/// <param name="Show">Brings it up in an empty run; when the routine has ended, it can be seen.</param>
public sealed record Showpiece(string Kind, string Name, Func<IEnumerator<Wait>> Show);
