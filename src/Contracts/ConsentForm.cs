namespace Kerbline.Contracts;

/// <summary>What the player allows comes to a service as a form like all others, but under a kind of its own.</summary>
public static class ConsentForm
{
    public const string Kind = "application/vnd.custom-type";
}
