using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using PM;
using Velmorin.UI;

/// <summary>One thing in the window "More games". It is there as soon as its picture is.</summary>
public sealed class AppIcon : AppButton
{
    // In its template
    public PictureWidget icon = null!;
    public Label appName = null!;

    /// <summary>For things that the player has, and for others.</summary>
    public SceneObject HasApp = null!;
    public SceneObject DontHaveApp = null!;

    /// <summary>Null: nothing yet.</summary>
    public PMMGAppInfo? Info { get; private set; }

    public override string appId => Info?.appId ?? "";

    /// <summary>Time for stars, prices and whatever else its template has.</summary>
    public event Action<PMMGAppInfo>? Filled;

    public void SetAndLoad(PMMGAppInfo info)
    {
        Info = info;
        appName.SetListed(info.title);
        SetInstalledAppGraphics();
        PMActivityTracker.TrackAppImpression(appId, PMImpressionType.more_games_icon);
        Filled?.Invoke(info);
        PMNewResourceManager.ResourceLoadedEvent += OnLoaded;
        PMNewResourceManager.FailToLoadResourceEvent += OnFailed;
        PMNewResourceManager.LoadResource(info.iconInResources, useFIFO: true);
    }

    public void SetInstalledAppGraphics()
    {
        HasApp.Active = isInstalled;
        DontHaveApp.Active = !HasApp.Active;
    }

    protected override void Destroyed()
    {
        StopLoading();
        if (Info != null && icon.Alive() is { Picture: not null })
            PMNewResourceManager.ReleaseResource(Info.iconInResources);
    }

    private static TarvoMoreGamesWindowManager? Window => TarvoMoreGamesWindowManager.Instance;

    private void OnLoaded(object content, string tag)
    {
        if (tag != Info?.iconInResources)
            return;

        StopLoading();
        icon.Picture = content as Picture;
        Window?.AppIconLoaded(this);
    }

    private void OnFailed(string tag)
    {
        if (tag != Info?.iconInResources)
            return;

        PMLogger.Log($"Failed to load: {tag}");
        StopLoading();
        Window?.AppIconFailed(this);
    }

    private void StopLoading()
    {
        PMNewResourceManager.ResourceLoadedEvent -= OnLoaded;
        PMNewResourceManager.FailToLoadResourceEvent -= OnFailed;
    }
}
