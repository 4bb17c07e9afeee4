namespace OBRIN;

/// <summary>Who the player is. A key that the service does not know makes a new player.</summary>
public sealed class SignInQuestion
{
    /// <summary>
    /// 64 letters that only this player and this service know. The only proof of who somebody is: never log it.
    /// </summary>
    public string key { get; set; } = "";

    /// <summary>For a new player.</summary>
    public string name { get; set; } = "";

    /// <summary>For a new player: two capital letters.</summary>
    public string country { get; set; } = "";

    public PlayerPlatform platform { get; set; }
}

public sealed class SignInAnswer
{
    /// <summary>Goes with every further question, as "Authorization: Bearer …".</summary>
    public string token { get; set; } = "";

    public PlayerData player { get; set; } = new();

    public MatchesNews news { get; set; } = new();
}
