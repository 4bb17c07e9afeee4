namespace Kerbline.Plugins.Channel;

/// <summary>What the channel wants to have shown of itself.</summary>
public sealed class ChannelObj(
    Channel initChannel, Platform platform, string mail, bool moreGames, bool ysclBtn, bool showMail, bool showAdIcon, bool showLogout, bool showExit)
{
    public Channel initChannel { get; set; } = initChannel;

    public Platform platform { get; set; } = platform;

    /// <summary>Of those who help players.</summary>
    public string mail { get; set; } = mail;

    public bool showMail { get; set; } = showMail;

    /// <summary>A button for its other games.</summary>
    public bool moreGames { get; set; } = moreGames;

    /// <summary>A button for its privacy policy.</summary>
    public bool ysclBtn { get; set; } = ysclBtn;

    /// <summary>It has adverts.</summary>
    public bool showAdIcon { get; set; } = showAdIcon;

    public bool showLogout { get; set; } = showLogout;

    /// <summary>The game itself asks before it ends; else the channel does.</summary>
    public bool showExit { get; set; } = showExit;
}
