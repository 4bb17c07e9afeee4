using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Comes and goes with the instruments, and makes room for the wheel under the player's finger.</summary>
public sealed class SmallMapWindow : HudWindow
{
    private const float besideWheel = 0.7f;

    public ElementGroup content = null!;

    protected override void Initialize()
    {
        base.Initialize();
        InputDevices.LastChanged += Fit;
        Fit(InputDevices.Last);
    }

    protected override void Destroyed()
    {
        InputDevices.LastChanged -= Fit;
        base.Destroyed();
    }

    private void Fit(InputDevice device) =>
        content.Transform.LocalScale = new Vector3(device == InputDevice.Touch ? besideWheel : 1);
}
