using Kerbline.Engine.Physics;
using static PM.PlacementManagerPMGUI;

namespace PM;

/// <summary>
/// A window of widgets before their camera. It moves in and out, and its parts with it or after it; meanwhile nobody can press anything.
/// </summary>
public sealed class MenuWindowPMGUI : MenuElementPMGUI
{
    public enum MenuState { Closed = 0, Open = 1, Closing = 2, Opening = 3 }

    private const float thickness = 0.1f; // of what takes touches

    /// <summary>Where it waits while it is closed.</summary>
    public WindowPlacementData defaultPlacementData = new();
    public MenuAnimationMode animationMode;

    /// <summary>Open from the beginning.</summary>
    public bool isDefault;
    public bool isLockingMenu = true;

    /// <summary>How deep it stands in the widgets' world.</summary>
    public float guiZPosition;

    /// <summary>Counts the way that is under way; an older one that ends has nothing to say any more.</summary>
    private int turn;

    public MenuState CurrentMenuState { get; private set; }

    public bool IsAnimating => CurrentMenuState is MenuState.Opening or MenuState.Closing;

    /// <summary>It comes from somewhere by itself; others are only put before the camera.</summary>
    public bool IsAnimationMovementDefined => Playable?.IsTypeDefined(AnimationType.Move) == true;

    /// <summary>All parts have come, or gone.</summary>
    public event Action? ChildrenAnimationsFinished;

    private IEnumerable<MenuElementPMGUI> Parts => Object.GetAllInChildren<MenuElementPMGUI>().Where(part => part != this && part.Playable != null);

    public void Open() => Begin(MenuState.Opening, animate: true);

    public void OpenImmediate() => Begin(MenuState.Opening, animate: false);

    public void Close() => Begin(MenuState.Closing, animate: true);

    public void CloseImmediate() => Begin(MenuState.Closing, animate: false);

    /// <summary>A way that is not finished counts as finished.</summary>
    public void StopCurrentAnimation()
    {
        if (IsAnimating)
            Finish();
    }

    /// <summary>Right before the camera.</summary>
    public void ResetPlacementEnabled() => Transform.Position = Cam.Transform.Position with { Z = Transform.Position.Z };

    /// <summary>Where it waits while it is closed.</summary>
    public void ResetPlacementDisabled() => Transform.LocalPosition = GetScreenEdgePosition(
        defaultPlacementData.defaultOffscreenPosition, Transform, Transform.LocalPosition, UtilPMGUI.CalculateObjectBounds(Object),
        defaultPlacementData.defaultOffscreenMargin, defaultPlacementData.useLocalPosition, insideScreen: false);

    protected override void Started()
    {
        SetDepth();
        ResetPlacementEnabled(); // its way counts from there, wherever it lies in its scene
        Playable?.InitStartValues();
        KeepDepth();
        if (Object.Get<BoxShape>() is { } box)
            box.Size = new Vector3(ScreenWorldSize, thickness);

        SetDisabledPlacement();
        MenuManagerPMGUI.Instance.RegisterElement(this);
        Listen(() => Scenes.SceneLoaded += OpenAgain, () => Scenes.SceneLoaded -= OpenAgain);
    }

    protected override void Switched(bool on)
    {
        if (!on)
            StopCurrentAnimation();
    }

    protected override void Destroyed() => MenuManagerPMGUI.Instance.RemoveElement(this);

    private void Begin(MenuState state, bool animate)
    {
        StopCurrentAnimation();
        CurrentMenuState = state;
        MenuManagerPMGUI.Instance.Tell(this);
        if (!animate || Playable == null && !Parts.Any())
        {
            Finish();
            return;
        }

        Lock();
        RunTask(Go(++turn, isOpening: state == MenuState.Opening));
    }

    private IEnumerator<Wait> Go(int own, bool isOpening)
    {
        bool isTogether = animationMode is MenuAnimationMode.ChildrenSimultaneous or MenuAnimationMode.ChildrenSimultaneousOnlyEnable;
        bool hasParts = isOpening || animationMode is MenuAnimationMode.ChildrenSequential or MenuAnimationMode.ChildrenSimultaneous;
        GameObjectAnimationPMGUI[] parts = hasParts ? [.. Parts.Select(part => part.Playable!)] : [], self = Playable is { } movement ? [movement] : [];
        if (isOpening && !IsAnimationMovementDefined)
            ResetPlacementEnabled();

        if (isOpening)
            Array.ForEach(parts, part => part.Rewind());

        GameObjectAnimationPMGUI[][] steps = isTogether ? [[.. self, .. parts]] : isOpening ? [self, parts] : [parts, self];
        foreach (var step in steps)
        {
            foreach (var part in step)
            {
                if (isOpening)
                    part.Play();
                else
                    part.PlayReverse();
            }

            yield return Wait.Until(() => own != turn || !step.Any(part => part.Alive() is { IsPlaying: true }));
            if (own != turn)
                yield break;

            if (parts.Length > 0 && step.Contains(parts[0]))
                ChildrenAnimationsFinished?.Invoke();
        }

        Finish();
    }

    private void Finish()
    {
        turn++;
        bool isOpen = CurrentMenuState == MenuState.Opening;
        if (!isOpen)
            SetDisabledPlacement();
        else if (IsAnimationMovementDefined)
            Playable!.SetLastFrame();
        else
            ResetPlacementEnabled();

        CurrentMenuState = isOpen ? MenuState.Open : MenuState.Closed;
        Lock();
        MenuManagerPMGUI.Instance.Tell(this);
    }

    private void SetDisabledPlacement()
    {
        if (IsAnimationMovementDefined)
            Playable!.Rewind();
        else
            ResetPlacementDisabled();
    }

    /// <summary>A scene may have brought another camera.</summary>
    private void OpenAgain(Scene scene)
    {
        if (CurrentMenuState == MenuState.Open)
            Open();
    }

    /// <summary>Its way ends as deep as it begins.</summary>
    private void KeepDepth()
    {
        if (Playable?.GetDataOfType(AnimationType.Move) is { positionToType: PositionType.LocalPosition } move)
            move.positionTo.Z = Transform.LocalPosition.Z - (move.compensateLocalPosition ? Cam.Transform.LocalPosition.Z : 0);
    }

    private void SetDepth() => Transform.Position = Transform.Position with { Z = guiZPosition };

    /// <summary>Until the last one has arrived.</summary>
    private void Lock()
    {
        if (isLockingMenu)
            DragObserverPMGUI.Instance?.BlockTouches = MenuManagerPMGUI.Instance.IsAnimating;
    }
}

/// <summary>Where a window waits while it is closed.</summary>
public sealed class WindowPlacementData
{
    public ScreenEdgePosition defaultOffscreenPosition = ScreenEdgePosition.Bottom;
    public Vector2 defaultOffscreenMargin;

    /// <summary>The window's parent lies where the camera is.</summary>
    public bool useLocalPosition = true;
}

/// <summary>When the parts of a window move.</summary>
public enum MenuAnimationMode
{
    /// <summary>After it on opening, before it on closing.</summary>
    ChildrenSequential = 0,
    ChildrenSimultaneous = 1,

    /// <summary>They close with it, without a way of their own.</summary>
    ChildrenSequentialOnlyEnable = 2,
    ChildrenSimultaneousOnlyEnable = 3,
}
