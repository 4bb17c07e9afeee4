using Kerbline.Engine.Drawing;
using PM;
using Velmorin.Hosting;

/// <summary>One small sign over the game: at a place of the window, or one that a scene has. It grows, can be pressed, and shrinks again.</summary>
public sealed class PMInteractiveIcon : IInteractiveIcon
{
    private const float MoveTime = 0.35f;
    private const int UsualSize = 128, LargeScreen = 1500;
    private const string Campaign = "ii";

    private readonly PMInteractiveIconsManager manager;
    private PMInteractiveIconPlace place;
    private PMInteractiveIconController? interactiveIconObj;
    private bool loadingTexture, iconShowed;
    private int id = -1;

    /// <summary>-1: not chosen.</summary>
    private int alternative = -1;

    /// <summary>Number of the movement that hides it.</summary>
    private int hiding = -1;

    public PMInteractiveIcon(PMInteractiveIconPlace place, PMInteractiveIconsManager manager) => (this.place, this.manager) = (place, manager);

    public PMInteractiveIcon(int iconId, PMInteractiveIconsManager manager) => (id, this.manager, IsSceneIcon) = (iconId, manager, true);

    public bool IsSceneIcon { get; }

    public string Appid { get; private set; } = "";

    public int X => place.x;

    public int Y => place.y;

    public int Id { get => IsSceneIcon ? id : place.GetId(); set => id = value; }

    public bool TouchesOn => manager.TouchesOn;

    public event PMAction<SceneObject?, int>? ShowIconFailEvent;

    public event PMActionInt? IconClikedEvent;

    public event PMAction<SceneObject?, int>? IconHideEvent;

    public event PMActionInt? IconShowEvent;

    public bool Show(string appId)
    {
        (Appid, alternative) = (appId, -1);
        var found = IsSceneIcon ? manager.GetSceneInteractiveIcon(id) : manager.GetInteractiveIconObject(Id);
        if (found?.Get<PMInteractiveIconController>() is not { } icon)
        {
            PMLogger.LogWarning($"Interactive icon with ID: {id} not found on scene");
            return false;
        }

        interactiveIconObj = icon;
        icon.Serve(this);
        string tag = Resource;
        if (!PMNewResourceManager.IsReourceExist(tag))
        {
            Tell(ShowIconFailEvent);
            return true;
        }

        loadingTexture = true;
        PMNewResourceManager.ResourceLoadedEvent += TextureLoaded;
        PMNewResourceManager.FailToLoadResourceEvent += TextureFailToLoad;
        PMNewResourceManager.LoadResource(tag, useFIFO: false);
        return true;
    }

    public void Hide(float timeToHide)
    {
        if (interactiveIconObj.Alive() is not { } icon)
            return;

        StopLoading();
        if (timeToHide <= 0)
        {
            AnimationFinished();
            return;
        }

        AnimMaster.stopAnimationEvent += OnMoved;
        hiding = AnimMaster.ScaleTo(icon.Object, new Vector3(0, 0, 1), Math.Min(timeToHide, MoveTime));
    }

    public void RepositionIcon(Vector2 oldScreenResolution)
    {
        var now = new Vector2(Display.Width, Display.Height);
        if (now == oldScreenResolution || oldScreenResolution.X < 1 || oldScreenResolution.Y < 1)
            return;

        place = new PMInteractiveIconPlace((int)(X * now.X / oldScreenResolution.X), (int)(Y * now.Y / oldScreenResolution.Y), place.iconSize);
        if (interactiveIconObj.Alive() is { } icon)
            PutInPlace(icon);
    }

    public bool IconObjectExists() => interactiveIconObj.Alive() != null;

    public string GetCreative() => Suffix == "" ? "1" : $"{alternative + 2}";

    /// <summary>Leads to what it shows.</summary>
    public void Clicked()
    {
        PMLogger.Log("PMInteractiveIcon Display Store");
        Core.Plugins.Tracking.LogEvent("InteractiveIcon DisplayStore", new Dictionary<string, string> { ["appId"] = Appid });
        PluginManager.DisplayAppInStore(Appid, Campaign, PlatformPluginManager.AppId);
        EachHandler.Call(IconClikedEvent, handler => handler(Id));
    }

    private string Resource => PMInteractiveIconsManager.PicturePrefix + Appid + Suffix;

    /// <summary>Of its own picture and the others each is as likely.</summary>
    private string Suffix
    {
        get
        {
            int count = PMInteractiveIconsManager.GetAlternativesCount(Appid);
            if (count < 1)
                return "";

            if (alternative < 0)
                alternative = PromotionLuck.Below(count + 1);

            return alternative == count ? "" : $"_{alternative}";
        }
    }

    private void TextureLoaded(object go, string tag)
    {
        if (tag != Resource)
            return;

        StopLoading();
        if (go is Picture picture && interactiveIconObj.Alive() is { } icon)
        {
            ShowInteractiveIcon(icon, picture);
            return;
        }

        PMNewResourceManager.ReleaseResource(tag);
        Tell(ShowIconFailEvent);
    }

    private void TextureFailToLoad(string tag)
    {
        if (tag != Resource)
            return;

        StopLoading();
        Tell(ShowIconFailEvent);
    }

    private void ShowInteractiveIcon(PMInteractiveIconController icon, Picture picture)
    {
        icon.picture.Picture = picture;
        iconShowed = true;
        if (!IsSceneIcon)
        {
            PMCameraControler.EnableTarvoCamera();
            icon.Transform.SetParent(TarvoCameraScript.Instance!.Transform, keepWorldPlace: false);
        }

        PutInPlace(icon);
        AnimMaster.ScaleFromTo(icon.Object, new Vector3(0, 0, 1), Vector3.One, MoveTime);
        EachHandler.Call(IconShowEvent, handler => handler(Id));
    }

    private void PutInPlace(PMInteractiveIconController icon)
    {
        if (!IsSceneIcon)
            icon.Transform.Position = place.ToVector3();

        float scale = place.iconSize > 0 ? place.iconSize / (float)UsualSize
            : IsSceneIcon || Display.Width <= LargeScreen && Display.Height <= LargeScreen ? 1
            : 2;
        icon.picture.Transform.LocalScale = new Vector3(scale);
    }

    private void StopLoading()
    {
        if (!loadingTexture)
            return;

        loadingTexture = false;
        PMNewResourceManager.ResourceLoadedEvent -= TextureLoaded;
        PMNewResourceManager.FailToLoadResourceEvent -= TextureFailToLoad;
    }

    private void OnMoved(int animation)
    {
        if (animation != hiding)
            return;

        AnimMaster.stopAnimationEvent -= OnMoved;
        AnimationFinished();
    }

    private void AnimationFinished()
    {
        if (interactiveIconObj.Alive() is { } icon)
        {
            icon.Transform.LocalScale = new Vector3(0, 0, 1);
            icon.picture.Picture = null;
        }

        if (iconShowed)
        {
            PMNewResourceManager.ReleaseResource(Resource);
            if (!IsSceneIcon)
                PMCameraControler.DisableTarvoCamera();
        }

        iconShowed = false;
        Tell(IconHideEvent);
    }

    private void Tell(PMAction<SceneObject?, int>? handlers) =>
        EachHandler.Call(handlers, handler => handler(interactiveIconObj.Alive()?.Object, Id));
}
