using Kerbline.Engine.Drawing;
using PM;

/// <summary>The picture of a promotion sign: which of its forms it shows, and how it is fetched.</summary>
/// <param name="loaded">Gets the picture; false: nobody can show it any more.</param>
/// <param name="failed">There is none.</param>
internal sealed class IconPicture(Func<Picture, bool> loaded, Action failed)
{
    /// <summary>-1: not chosen yet.</summary>
    private int alternative = -1;

    public int Alternative => alternative;

    public string AppId { get; private set; } = "";

    public bool IsLoading { get; private set; }

    public string Resource => PMInteractiveIconsManager.PicturePrefix + AppId + Suffix;

    /// <summary>For reports: 1 the sign's own picture, from 2 on the others.</summary>
    public string Creative => Suffix == "" ? "1" : $"{alternative + 2}";

    /// <summary>Of its own picture and the others each is as likely. The choice holds until something else is shown.</summary>
    private string Suffix
    {
        get
        {
            int count = PMInteractiveIconsManager.GetAlternativesCount(AppId);
            if (count < 1)
                return "";

            if (alternative < 0)
                alternative = PromotionLuck.Below(count + 1);

            return alternative == count ? "" : $"_{alternative}";
        }
    }

    public void Choose(string appId) => (AppId, alternative) = (appId, -1);

    public void Load()
    {
        if (!PMNewResourceManager.IsReourceExist(Resource))
        {
            failed();
            return;
        }

        IsLoading = true;
        PMNewResourceManager.ResourceLoadedEvent += OnLoaded;
        PMNewResourceManager.FailToLoadResourceEvent += OnFailed;
        PMNewResourceManager.LoadResource(Resource, useFIFO: false);
    }

    public void StopLoading()
    {
        if (!IsLoading)
            return;

        IsLoading = false;
        PMNewResourceManager.ResourceLoadedEvent -= OnLoaded;
        PMNewResourceManager.FailToLoadResourceEvent -= OnFailed;
    }

    private void OnLoaded(object content, string name)
    {
        if (name != Resource)
            return;

        StopLoading();
        if (content is Picture picture && loaded(picture))
            return;

        PMNewResourceManager.ReleaseResource(name);
        failed();
    }

    private void OnFailed(string name)
    {
        if (name != Resource)
            return;

        PMLogger.Log($"PMInteractiveIcon FAILFAIL XXX Icon TextureLoad: {name}");
        StopLoading();
        failed();
    }
}
