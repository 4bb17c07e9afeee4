using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin;

namespace VirovovIror.Controls;

/// <summary>The mouse as a driving device: only while the player wants that, and only over the free view of the road.</summary>
internal sealed class MouseHold(SceneObject view)
{
    private readonly List<SceneObject> under = [];
    private readonly SmartProperty<bool> isWanted =
        Core.Data == null ? new(PropertyKeys.SteerWithMouse.Default) : PropertyKeys.SteerWithMouse.Property;

    public bool IsOn => isWanted.Value && InputManager.ProfileState == ProfileState.Gameplay && Mouse.Visible;

    /// <summary>Not on a button or an instrument.</summary>
    public bool IsOverRoad
    {
        get
        {
            InterfaceInput.Current?.GetElementsAt(Mouse.Position, under);
            return under.Count == 0 || under[0] == view;
        }
    }

    /// <summary>Pressed in this frame, over the road.</summary>
    public bool Presses(MouseButton button) => IsOn && Mouse.WentDown(button) && IsOverRoad;
}
