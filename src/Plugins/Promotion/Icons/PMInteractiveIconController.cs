using Kerbline.Engine.Interface;
using PM;

/// <summary>On the object of a small sign: it gives way under a finger, and a press counts once until it shows something else.</summary>
public sealed class PMInteractiveIconController : Behaviour, IPressTarget, IClickTarget
{
    private const string Template = "PluginManager/InteractiveIcons/InteractiveIcon";
    private const float Side = 128, PressTime = 0.05f;

    /// <summary>From 0 on: it belongs to a scene and is known there by this number.</summary>
    public int sceneIconId = -999;

    public PictureWidget picture = null!;

    private PMInteractiveIcon? icon;
    private int scaleDownId = -1;

    /// <summary>It has led somewhere already.</summary>
    public bool BlockIcon { get; private set; }

    /// <summary>For a place of the window. Plain where the package has no template.</summary>
    public static PMInteractiveIconController Make(Transform parent)
    {
        if (Assets.Load<SceneObject>(Template) is { } template)
            return World.Copy(template, parent).Get<PMInteractiveIconController>()!;

        var root = new SceneObject("Interactive icon", parent);
        var area = root.Add<Area>();
        var made = root.Add<PMInteractiveIconController>();
        made.picture = area.Add<PictureWidget>("Picture");
        (area.Size, made.picture.Area.Size) = (new Vector2(Side), new Vector2(Side));
        return made;
    }

    public void Serve(PMInteractiveIcon served) => (icon, BlockIcon) = (served, false);

    public void Pressed(Pointer pointer)
    {
        if (!BlockIcon)
            MouseDown(new Vector3(0.9f, 0.9f, 1));
    }

    public void Released(Pointer pointer) => MouseExit(Vector3.One);

    public void Clicked(Pointer pointer)
    {
        if (!BlockIcon && icon is { TouchesOn: true })
            RegisterClick();
    }

    /// <returns>Number of the movement; -1: it does not move.</returns>
    public int MouseDown(Vector3 targetScale) => BlockIcon ? -1 : scaleDownId = AnimMaster.ScaleTo(Object, targetScale, PressTime);

    public int MouseExit(Vector3 targetScale)
    {
        AnimMaster.StopAnimationById(scaleDownId);
        return AnimMaster.ScaleTo(Object, targetScale, PressTime);
    }

    /// <summary>Leads somewhere at the end of the frame.</summary>
    public void RegisterClick()
    {
        BlockIcon = true;
        RunTask(ClickHandle());
    }

    private IEnumerator<Wait> ClickHandle()
    {
        yield return Wait.EndOfFrame;
        icon?.Clicked();
    }
}
