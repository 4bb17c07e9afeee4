using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>Tells when it is pressed and let go, and when a pointer slides on and off.</summary>
public class SimpleButton : Element, IPressTarget, IHoverTarget
{
    /// <summary>True: really pressed; false: a pointer has come over it.</summary>
    public event Action<bool>? pointerDown;

    /// <summary>True: really let go; false: the pointer has left it.</summary>
    public event Action<bool>? pointerUp;

    // Its two looks; each may be missing.
    public Widget? buttonUp;
    public Widget? butonDown;

    public void Pressed(Pointer pointer) => pointerDown?.Invoke(true);

    public void Released(Pointer pointer) => pointerUp?.Invoke(true);

    public void PointerEntered(Pointer pointer) => pointerDown?.Invoke(false);

    public void PointerLeft(Pointer pointer) => pointerUp?.Invoke(false);

    public void SetButtonDownImage() => Show(isDown: true);

    public void SetButtonUpImage() => Show(isDown: false);

    private void Show(bool isDown)
    {
        butonDown?.Object.Active = isDown;
        buttonUp?.Object.Active = !isDown;
    }
}
