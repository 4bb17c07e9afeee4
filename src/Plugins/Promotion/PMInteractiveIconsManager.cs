/// <summary>Small moving icons that lead to packs and vehicles of this game. Without a list of them there are none to show.</summary>
public sealed class PMInteractiveIconsManager : Behaviour
{
    /// <summary>Place in pixels from the lower left.</summary>
    public event AdAction<int, int>? InteractiveIconWasShownEvent;

    public event AdAction<int, int>? InteractiveIconWasHiddenEvent;

    public static PMInteractiveIconsManager? instance => live.Value.Alive();

    /// <summary>How many other pictures there are for the same thing.</summary>
    public static int GetAlternativesCount(string appId) => 0;

    /// <summary>Its window is about to show.</summary>
    public void RegisterCoreIcon(IInteractiveIcon icon) { }

    public void UnregisterCoreIcon(IInteractiveIcon icon, float timeToHide) { }

    public void RegisterIconPlace(int x, int y, int iconSize) { }

    public void RegisterSceneInteractiveIcon(int iconId) { }

    public void UnregisterIconPlace(int x, int y, float timeToHide) { }

    public void UnregisterSceneInteractiveIcon(int iconId, float timeToHide) { }

    public void UnregisterAllIconPlaces(float timeToHide) { }

    public int GetAvailableIconsCount() => 0;

    protected override void Created() => live.Value = this;

    private static readonly PerRun<PMInteractiveIconsManager?> live = new();
}
