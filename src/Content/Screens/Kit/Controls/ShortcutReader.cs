using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Presses the button beside it by key or pad, while the button can be used.</summary>
public sealed class ShortcutReader : Behaviour
{
    public Shortcut shortcut;

    protected override void Frame()
    {
        if (shortcut.WentDown && Object.Get<Button>() is { CanBeUsed: true } button)
            button.Submitted();
    }
}
