using Kerbline.Engine.Interface;

/// <summary>One star of <see cref="PMRTA"/>. Whichever the pointer or the keys stand on lights itself and all before it.</summary>
public sealed class PMRTAStar : Behaviour, IHoverTarget, IPressTarget, IFocusTarget
{
    public PMRTA RTA = null!;

    /// <summary>From 1.</summary>
    public byte starNo;

    public SceneObject lit = null!;
    public SceneObject dark = null!;

    [Callable]
    public void Give() => RTA.HandleStarClicked(starNo);

    public void SetLit(bool isLit) => (lit.Active, dark.Active) = (isLit, !isLit);

    public void PointerEntered(Pointer pointer) => RTA.SetVisibleStarsNumber(starNo);

    public void PointerLeft(Pointer pointer) => RTA.SetVisibleStarsNumber(0);

    public void Pressed(Pointer pointer) { }

    /// <summary>The star under the pointer counts, wherever the press began. On the pressed one its button has heard it.</summary>
    public void Released(Pointer pointer)
    {
        if (pointer.Over?.GetInParents<PMRTAStar>() is { } star && star != this)
            star.Give();
    }

    public void FocusChanged(bool focused)
    {
        if (focused)
            RTA.SetVisibleStarsNumber(starNo);
    }
}
