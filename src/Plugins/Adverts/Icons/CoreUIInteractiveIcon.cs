using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using PM;
using Velmorin.Hosting;
using Velmorin.UI;

/// <summary>
/// Such a sign inside a window of the game. It is there for as long as its window is, shows what the manager gives it, and leads to it when
/// it is pressed.
/// </summary>
public sealed class CoreUIInteractiveIcon : Behaviour, IInteractiveIcon, IClickTarget
{
    private const int firstId = 100000;
    private const string campaign = "ii";

    private static readonly PerRun<int> given = new();

    private readonly IconPicture picture;
    private Window? window;

    /// <summary>The manager knows that there is room.</summary>
    private bool isRegistered;

    public CoreUIInteractiveIcon() => picture = new IconPicture(ShowPicture, Fail);

    /// <summary>Null: the first one here or below.</summary>
    public PictureWidget? image;

    public bool IsSceneIcon => true;

    public string Appid => picture.AppId;

    public int X => -1;

    public int Y => -1;

    /// <summary>As the manager of all signs has it.</summary>
    public bool TouchesOn => PMInteractiveIconsManager.instance is { TouchesOn: true };

    /// <summary>Which of its pictures is shown; -1: none is chosen yet.</summary>
    public int Alternative => picture.Alternative;

    [Copied(false)] public int Id { get; set; }

    public event PMAction<SceneObject?, int>? ShowIconFailEvent;

    public event PMActionInt? IconClikedEvent;

    public event PMAction<SceneObject?, int>? IconHideEvent;

    public event PMActionInt? IconShowEvent;

    public bool Show(string appId)
    {
        picture.Choose(appId);
        picture.Load();
        return true;
    }

    public void Hide(float timeToHide)
    {
        picture.StopLoading();
        string shown = picture.Resource;
        Core.BehaviourHost.InvokeAfter(() =>
        {
            // Meanwhile it may show something else.
            if (shown == picture.Resource)
                image.Alive()?.Picture = null;

            PMNewResourceManager.ReleaseResource(shown);
            Tell(IconHideEvent);
        }, timeToHide);
    }

    public void RepositionIcon(Vector2 oldScreenResolution) => Log.Info("Core icons don't support repositioning");

    public bool IconObjectExists() => Object.IsAlive;

    public string GetCreative() => picture.Creative;

    public void Clicked(Pointer pointer) => Open();

    /// <summary>Leads to what it shows. For a button above it, which also answers keys.</summary>
    [Callable]
    public void Open()
    {
        if (picture.IsLoading || Appid == "")
            return;

        Core.Plugins.Tracking.LogEvent("InteractiveIcon DisplayStore", new Dictionary<string, string> { ["appId"] = Appid });
        PluginManager.DisplayAppInStore(Appid, campaign, PluginManager.GetParameter("appId"));
        Tell(IconClikedEvent);
    }

    protected override void Started()
    {
        image ??= Object.GetInChildren<PictureWidget>(inactiveToo: true);
        Id = firstId + given.Value++;
        if (Core.Plugins.IsInitialized)
            InitializeWindowEvents();
        else
            Core.Plugins.Initialized += InitializeWindowEvents;
    }

    protected override void Destroyed()
    {
        Core.Plugins?.Initialized -= InitializeWindowEvents;
        picture.StopLoading();
        if (window == null)
            return;

        PlatformPluginManager.ConfigurationWasChangedEvent -= FollowSwitch;
        Core.Store?.ItemPurchaseSuccess -= HandleGain;
        window.WillShow -= Register;
        window.WillHide -= Unregister;
        Unregister();
    }

    private void InitializeWindowEvents()
    {
        Core.Plugins.Initialized -= InitializeWindowEvents;
        window = Object.GetInParents<Window>(inactiveToo: true);
        if (window == null)
        {
            Log.Error("Core UI Interactive Icon has to be placed in a window to work");
            return;
        }

        window.WillShow += Register;
        window.WillHide += Unregister;
        PlatformPluginManager.ConfigurationWasChangedEvent += FollowSwitch;
        Core.Store.ItemPurchaseSuccess += HandleGain;
        FollowSwitch();
    }

    /// <summary>The player has what it shows: something else takes its place.</summary>
    private void HandleGain(string item)
    {
        if (isRegistered && item == Appid)
            Hide(0);
    }

    /// <summary>The configuration may switch all signs on and off.</summary>
    private void FollowSwitch()
    {
        if (!Core.Plugins.Ads.InteractiveIcons.IsAvailable)
            Unregister();
        else if (window is { IsShowing: true } or { IsVisible: true })
            Register();
    }

    private void Register()
    {
        if (isRegistered || !Core.Plugins.Ads.InteractiveIcons.IsAvailable)
            return;

        isRegistered = true;
        PMInteractiveIconsManager.instance?.RegisterCoreIcon(this);
    }

    private void Unregister()
    {
        if (isRegistered)
            PMInteractiveIconsManager.instance?.UnregisterCoreIcon(this, 0);

        isRegistered = false;
    }

    private bool ShowPicture(Picture loaded)
    {
        if (image.Alive() is not { } shown)
            return false;

        shown.Picture = loaded;
        Tell(IconShowEvent);
        return true;
    }

    private void Fail()
    {
        Log.InfoFormat(PMNewResourceManager.IsReourceExist(picture.Resource) ? "Texture Failed to Load: {0}" : "Show Icon Failed: {0}", picture.Resource);
        Tell(ShowIconFailEvent);
    }

    private void Tell(PMActionInt? handlers) => EachHandler.Call(handlers, handler => handler(Id));

    private void Tell(PMAction<SceneObject?, int>? handlers) => EachHandler.Call(handlers, handler => handler(null, Id));
}
