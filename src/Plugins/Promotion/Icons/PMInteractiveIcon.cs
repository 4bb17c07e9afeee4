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
    private readonly IconPicture picture;
    private PMInteractiveIconPlace place;
    private PMInteractiveIconController? interactiveIconObj;
    private bool iconShowed;
    private int id = -1;

    /// <summary>Number of the movement that hides it.</summary>
    private int hiding = -1;

    public PMInteractiveIcon(PMInteractiveIconPlace place, PMInteractiveIconsManager manager)
        : this(manager) => this.place = place;

    public PMInteractiveIcon(int iconId, PMInteractiveIconsManager manager)
        : this(manager) => (id, IsSceneIcon) = (iconId, true);

    private PMInteractiveIcon(PMInteractiveIconsManager manager)
    {
        this.manager = manager;
        picture = new IconPicture(ShowInteractiveIcon, () => Tell(ShowIconFailEvent));
    }

    public bool IsSceneIcon { get; }

    public string Appid => picture.AppId;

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
        picture.Choose(appId);
        var found = IsSceneIcon ? manager.GetSceneInteractiveIcon(id) : manager.GetInteractiveIconObject(Id);
        if (found?.Get<PMInteractiveIconController>() is not { } icon)
        {
            PMLogger.LogWarning($"Interactive icon with ID: {id} not found on scene");
            return false;
        }

        interactiveIconObj = icon;
        icon.Serve(this);
        picture.Load();
        return true;
    }

    public void Hide(float timeToHide)
    {
        if (interactiveIconObj.Alive() is not { } icon)
            return;

        picture.StopLoading();
        AnimMaster.stopAnimationEvent -= OnMoved; // it may be on its way out already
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

    public string GetCreative() => picture.Creative;

    /// <summary>Leads to what it shows.</summary>
    public void Clicked()
    {
        PMLogger.Log("PMInteractiveIcon Display Store");
        Core.Plugins.Tracking.LogEvent("InteractiveIcon DisplayStore", new Dictionary<string, string> { ["appId"] = Appid });
        PluginManager.DisplayAppInStore(Appid, Campaign, PlatformPluginManager.AppId);
        EachHandler.Call(IconClikedEvent, handler => handler(Id));
    }

    private bool ShowInteractiveIcon(Picture loaded)
    {
        if (interactiveIconObj.Alive() is not { } icon)
        {
            PMLogger.LogWarning($"PMInteractiveIcon : ShowInteractiveIcon FAIL: {Id}. Icon object doesn't exist!");
            return false;
        }

        icon.picture.Picture = loaded;
        iconShowed = true;
        if (!IsSceneIcon)
        {
            PMCameraControler.EnableTarvoCamera();
            icon.Transform.SetParent(TarvoCameraScript.Instance!.Transform, keepWorldPlace: false);
        }

        PutInPlace(icon);
        AnimMaster.ScaleFromTo(icon.Object, new Vector3(0, 0, 1), Vector3.One, MoveTime);
        EachHandler.Call(IconShowEvent, handler => handler(Id));
        return true;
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
            PMNewResourceManager.ReleaseResource(picture.Resource);
            if (!IsSceneIcon)
                PMCameraControler.DisableTarvoCamera();
        }

        iconShowed = false;
        Tell(IconHideEvent);
    }

    private void Tell(PMAction<SceneObject?, int>? handlers) =>
        EachHandler.Call(handlers, handler => handler(interactiveIconObj.Alive()?.Object, Id));
}
