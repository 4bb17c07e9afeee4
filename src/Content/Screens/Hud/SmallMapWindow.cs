using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Comes and goes with the instruments, and makes room for the wheel under the player's finger.</summary>
public sealed class SmallMapWindow : HudWindow
{
    private const float besideWheel = 0.7f;

    public ElementGroup content = null!;

    protected override void Initialize()
    {
        base.Initialize();
        if (GameManager.Instance is { } level)
            level.hudWindowsToShow = [.. level.hudWindowsToShow, content];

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
