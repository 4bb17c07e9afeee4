using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace VirovovIror.Radio;

/// <summary>What a promoting song shows in the radio's window: a picture, and buttons for the links that it has.</summary>
public sealed class RadioBannerFrame
{
    public SceneObject? BannerContainer;
    public PictureWidget? BannerImage;

    /// <summary>By the names that links have in documents.</summary>
    public RadioSocialButton[] SocialButtons = [];

    /// <summary>Such a song plays, or rests.</summary>
    public bool PlayedCrossPromoSong { get; private set; }

    /// <param name="picture">Null: it goes.</param>
    public void ShowBanner(Picture? picture)
    {
        PlayedCrossPromoSong = picture != null;
        BannerImage?.Picture = picture;
        BannerContainer?.Active = PlayedCrossPromoSong;
    }

    public void HandleAdditionalInfoEvent(IReadOnlyDictionary<string, string?>? links)
    {
        foreach (var button in SocialButtons)
        {
            button.url = links?.GetValueOrDefault(button.Name) ?? "";
            button.Object.Active = button.url != "";
        }
    }
}
