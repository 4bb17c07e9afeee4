namespace Kerbline.Contracts;

/// <summary>Why the service has not done what it was asked for.</summary>
public sealed class Refusal
{
    /// <summary>The session is over or unknown: sign in again, then repeat the question.</summary>
    public const string NotSignedIn = "NOT_SIGNED_IN";

    /// <summary>The question cannot be read, or its values make no sense.</summary>
    public const string BadQuestion = "BAD_QUESTION";

    /// <summary>There is no such player, run, room or document.</summary>
    public const string NotFound = "NOT_FOUND";

    /// <summary>The player has done this as often as he may: too many calls, gifts, invitations or friends.</summary>
    public const string TooOften = "TOO_OFTEN";

    /// <summary>Something broke in the service; its log says what. Asking again later may help.</summary>
    public const string Broken = "BROKEN";

    /// <summary>One of the constants here, or one that belongs to the question.</summary>
    public string Code { get; set; } = "";
}
