namespace PM;

/// <summary>A message from outside that has arrived.</summary>
/// <param name="when">Its kind: "NORMAL", "START" or "BACKGROUND".</param>
/// <param name="isOBRIN">It comes from the service for duels.</param>
public sealed record PMPush(string text, string additionalData, string when, bool isOBRIN);
