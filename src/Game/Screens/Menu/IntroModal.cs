using Kerbline.Engine.Input;
using VirovovIror.Controls;

namespace VirovovIror.UI;

/// <summary>The words before a lesson. Reading costs no time.</summary>
public class IntroModal : RestingModal
{
    public Label headerLabel = null!;
    public Label messageLabel = null!;

    /// <summary>Both by key.</summary>
    public void Show(string header, string message)
    {
        headerLabel.SetText(header);
        messageLabel.SetText(message);
        Show();
    }

    /// <summary>The display below has just asked for the engine: whoever starts it as the words come has started it.</summary>
    protected override void Frame()
    {
        base.Frame();
        if (!IsHidden && !PropertyKeys.CanDrive.Value && Bindings.Get(DriverActions.Engine) is { WentDown: true })
            DriverSwitches.Engine();
    }
}
