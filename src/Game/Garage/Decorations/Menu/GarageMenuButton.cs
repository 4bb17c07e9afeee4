using Kerbline.Engine.Interface;

namespace Garage;

/// <summary>A sign in the hall that does the same as a line of the main menu.</summary>
public abstract class GarageMenuButton : Behaviour, IClickTarget
{
    /// <summary>While it does something, and while it does not.</summary>
    public Color baseColor = Color.White;
    public Color disabledColor = new(0.4f, 0.4f, 0.4f);

    /// <summary>The words on it.</summary>
    public Label text = null!;

    public void Clicked(Pointer pointer)
    {
        if (pointer is { IsPrimary: true, IsDragging: false } && Core.UI.GetWindow<NewMenuWindow>() is { IsEnabled: true } menu)
            Press(menu);
    }

    protected abstract void Press(NewMenuWindow menu);

    /// <summary>Shows whether it does something now.</summary>
    protected virtual void Light(bool isOn) => text.Color = isOn ? baseColor : disabledColor;

    protected virtual bool IsLit => true;

    protected override void Switched(bool on)
    {
        if (on)
            Light(IsLit);
    }
}
