namespace PM;

/// <summary>A message to the player for later.</summary>
/// <param name="fireDate">Local time.</param>
/// <param name="parameters">"title", "color", "playSound" and "vibrate"; null: the usual ones.</param>
public sealed record PMGameNotif(string message, DateTime fireDate, IReadOnlyDictionary<string, object>? parameters);
