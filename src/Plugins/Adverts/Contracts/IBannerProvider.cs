public interface IBannerProvider
{
    bool IsBannerShowed { get; }

    bool IsBannerEnable { get; set; }

    event AdActionString? ClickOnBannerEvent;

    event AdAction? BannerHideEvent;

    event AdAction? BannerIsNotShownEvent;

    bool ShowBanner(BannerPosition bannerPosition);

    bool HideBanner();
}

public interface ILocationBannersProvider
{
    bool ShowBannerWithLocation(string location, BannerPosition bannerPosition);
}

/// <summary>Numbers as in the framework's own list of places.</summary>
public enum BannerPosition
{
    bottom_left = 0,
    bottom_center = 1,
    bottom_right = 2,
    up_left = 3,
    up_center = 4,
    up_right = 5,
}
