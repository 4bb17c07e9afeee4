using PM;

/// <summary>A row of small signs in the place of a banner.</summary>
public sealed class InteractiveIconsProvider : AdvertProvider, IAdsProvider, IBannerProvider
{
    public const string Tag = "II";

    private const int LargeScreen = 1500;

    private readonly List<(int X, int Y)> icons = [];

    protected override string Code => Tag;

    public bool ShowAd(string variant) => false;

    public bool ShowMoreGames(string variant) => false;

    /// <summary>As many as fit into the shorter side of the window.</summary>
    public bool ShowBanner(BannerPosition bannerPosition)
    {
        Clear();
        IsBannerShowed = true;
        var (size, gap) = Display.Width > LargeScreen || Display.Height > LargeScreen ? (180, 8) : (90, 4);
        int cell = size + gap, half = cell / 2, count = Math.Min(Display.Width, Display.Height) / cell;
        int x = bannerPosition switch
        {
            BannerPosition.bottom_left => half,
            BannerPosition.bottom_right => Display.Width + half - count * cell,
            _ => half + Display.Width / 2 - count * cell / 2
        };
        int y = bannerPosition >= BannerPosition.up_left ? Display.Height - half : half;
        for (int i = 0; i < count; i++)
        {
            icons.Add((x + i * cell, y));
            PluginManager.RegisterInteractiveIconPlace(x + i * cell, y, size);
        }

        return true;
    }

    public bool HideBanner()
    {
        if (!IsBannerShowed)
            return true;

        Clear();
        OnBannerHide();
        IsBannerShowed = false;
        return true;
    }

    protected override void Initialize(string?[] ids) { }

    private void Clear()
    {
        foreach (var (x, y) in icons)
            PluginManager.UnregisterInteractiveIconPlace(x, y, 0);

        icons.Clear();
    }
}
