using Kerbline.Engine.Interface;
using PM;

/// <summary>
/// On the picture of a sign that a scene has. It stays pressed in only while the finger is over it; let go elsewhere, nothing happens.
/// </summary>
public sealed class PMSceneInteractiveIconButton : Behaviour, IPressTarget, IHoverTarget, IClickTarget
{
    private const float PressedScale = 0.9f;

    private PMInteractiveIconController? controller;
    private static readonly Vector3 originalScaleTo = Vector3.One;
    private PushStatus pushStatus;
    private int lastAnimationId = -1;

    private enum PushStatus
    {
        ButtonReleased = 0,
        ButtonPushed = 1,
        ButtonPushedOverIcon = 2,
    }

    public bool IsDuringAnimation => AnimMaster.AnimationStillAlive(lastAnimationId);

    public void Pressed(Pointer pointer) => PushIcon();

    public void Released(Pointer pointer)
    {
        ReleaseIcon();
        pushStatus = PushStatus.ButtonReleased;
    }

    public void PointerEntered(Pointer pointer)
    {
        if (pushStatus == PushStatus.ButtonPushed && !IsDuringAnimation)
            PushIcon();
    }

    public void PointerLeft(Pointer pointer)
    {
        if (pushStatus != PushStatus.ButtonPushedOverIcon)
            return;

        pushStatus = PushStatus.ButtonPushed;
        if (!IsDuringAnimation)
            ReleaseIcon();
    }

    public void Clicked(Pointer pointer)
    {
        if (Controller is not { } known)
            return;

        PMLogger.Log($"Clicked: {known.sceneIconId} - {known.Name}");
        known.RegisterClick();
    }

    /// <summary>Null where the sign belongs to no scene.</summary>
    private PMInteractiveIconController? Controller
    {
        get
        {
            if (controller.Alive() == null && Object.GetInParents<PMInteractiveIconController>() is { sceneIconId: >= 0 } found)
                controller = found;

            return controller.Alive();
        }
    }

    private void PushIcon()
    {
        if (Controller is not { } known)
            return;

        lastAnimationId = known.MouseDown(PressedScale * originalScaleTo);
        pushStatus = PushStatus.ButtonPushedOverIcon;
    }

    private void ReleaseIcon() => lastAnimationId = Controller?.MouseExit(originalScaleTo) ?? -1;
}
