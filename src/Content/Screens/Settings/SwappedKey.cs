using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Says which action has lost its key to another one, and what it listens to now. Lies on the label that tells how keys are changed.</summary>
public sealed class SwappedKey : Behaviour
{
    public Label words = null!;

    protected override void Created()
    {
        KeyList.Changed += Forget;
        KeyList.Swapped += Tell;
    }

    protected override void Destroyed()
    {
        KeyList.Changed -= Forget;
        KeyList.Swapped -= Tell;
    }

    protected override void Switched(bool on) => Forget();

    private void Forget()
    {
        words.SetText("controlsChange");
        words.Color = Look.Palette.SoftText;
    }

    private void Tell(string action, InputSource? got)
    {
        string name = Core.Locale.GetString("control" + action);
        if ((got ?? Bindings.Get(action)?.For(InputDevice.Keyboard)) is { } source)
            words.SetText("controlsSwapped", name, source.Label);
        else
            words.SetText("controlsLost", name);

        words.Color = Look.Palette.Main;
    }
}
