namespace Kerbline.Plugins.Channel;

/// <summary>A day of the calendar.</summary>
public sealed class SignInDate
{
    /// <summary>As "yyyy-MM-dd".</summary>
    public string dateVal { get; set; } = "";

    /// <summary>The player was there, or has made up for it.</summary>
    public bool sign { get; set; }
}
