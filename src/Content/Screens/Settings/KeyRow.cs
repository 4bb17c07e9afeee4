using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Shows what the player presses for one thing, and lets him choose it anew. Lies beside a button.</summary>
public sealed class KeyRow : Behaviour
{
    public string action = "";
    public InputDevice device;

    /// <summary>Where the signs of the keys stand.</summary>
    public Area signs = null!;

    /// <summary>In their place while the game waits for a press.</summary>
    public SceneObject prompt = null!;

    private PlateButton? row;

    protected override void Created()
    {
        row = Object.Get<PlateButton>();
        row?.Click += Ask;
        KeyList.Changed += Show;
        Show();
    }

    protected override void Destroyed()
    {
        row.Alive()?.Click -= Ask;
        KeyList.Changed -= Show;
    }

    /// <summary>
    /// Something has opened over the page, and the next press is meant for that. Or he has gone on to another line: with a pad there is no
    /// other way to keep what he has.
    /// </summary>
    protected override void Frame()
    {
        if (prompt.Active && (row is { CanBeUsed: false } || InterfaceInput.Current is { HasMovedFocus: true }))
            Bindings.StopListening();
    }

    protected override void Switched(bool on)
    {
        if (!on && prompt.Active)
            Bindings.StopListening();
    }

    /// <summary>Only for a button: sticks and triggers steer and drive, whatever else they would do.</summary>
    private void Ask(Button pressed)
    {
        var press = Bindings.Listen(device, buttonsOnly: true); // gives up what waited before, which may be this row
        Wait(true);
        press.Done += heard =>
        {
            if (!IsAlive)
                return;

            Wait(false);
            if (heard.Error == null)
                KeyList.Assign(action, ((Operation<InputSource>)heard).Result);
        };
    }

    private void Wait(bool waits)
    {
        prompt.Active = waits;
        signs.Object.Active = !waits;
        row?.IsChosen = waits;
    }

    private void Show()
    {
        Wait(false);
        for (int i = signs.Transform.ChildCount - 1; i >= 0; i--)
            World.DestroyNow(signs.Transform.Child(i).Object);

        foreach (var source in Bindings.Get(action)?.Sources.Where(source => source.Device == device) ?? [])
        {
            var sign = signs.Add<KeySign>("Key");
            (sign.Height, sign.Source) = (29, source);
        }
    }
}
