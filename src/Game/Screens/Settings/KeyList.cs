using Kerbline.Engine.Input;
using Velmorin.Events;
using Velmorin.Hosting;
using Velmorin.UI.DefinedWindows;
using VirovovIror.Controls;

namespace VirovovIror.UI;

/// <summary>The player's own keys: changes are kept at once, and nothing is ever on two keys by accident.</summary>
public static class KeyList
{
    /// <summary>Any key means something else now.</summary>
    public static event Action? Changed { add => changed.Value += value; remove => changed.Value -= value; }

    /// <summary>
    /// An action has lost a key: to another one, whose key it has now, or because the player has freed a pad's button. Then it gets none.
    /// </summary>
    public static event Action<string, InputSource?>? Swapped { add => swapped.Value += value; remove => swapped.Value -= value; }

    /// <summary>
    /// Puts it in place of the first source of the same device. Whoever had it before gets that one. A pad's button that the action has already
    /// loses its task instead: then it is a pedal, and the cross steers. Escape stays with the pause, which it opens in any case,
    /// and a pad always keeps a button for it: whoever has nothing else could not leave a drive.
    /// </summary>
    public static void Assign(string action, InputSource source)
    {
        if (Bindings.Get(action) is not { } binding)
            return;

        if (binding.Sources.Contains(source))
        {
            if (source.Device == InputDevice.Pad && action != DriverActions.Pause)
                Free(binding, source);

            return;
        }

        var former = binding.Sources.Where(known => known.Device == source.Device && known != Keys.Escape).Take(1).ToList();
        var other = Bindings.UsedBy(source, binding);
        if (source.Device == InputDevice.Pad && other?.Name == DriverActions.Pause && former.Count == 0)
            return;

        if (other != null)
            other.Sources = [.. other.Sources.SelectMany(known => known == source ? former : [known])];

        binding.Sources = former is [var first] ? [.. binding.Sources.Select(known => known == first ? source : known)] : [.. binding.Sources, source];
        Keep();
        if (other != null)
            EachHandler.Call(swapped.Value, handler => handler(other.Name, former is [var got] ? got : null));
    }

    /// <summary>All keys that the player has chosen would go, so he is asked.</summary>
    [EventMethod]
    public static void AskReset()
    {
        var question = new MessageDialogContent { title = "controlsReset", text = "controlsResetText", buttons = ["back", "controlsStandard"] };
        question.OnValidate();
        Core.UI.DefinedWindows.MessageDialog.Show(question, static answer =>
        {
            if (answer == 1)
                Reset();
        });
    }

    public static void Reset()
    {
        Bindings.ResetAll();
        Keep();
    }

    private static void Free(Binding binding, InputSource source)
    {
        binding.Sources = [.. binding.Sources.Where(known => known != source)];
        Keep();
        EachHandler.Call(swapped.Value, handler => handler(binding.Name, null));
    }

    private static void Keep()
    {
        Bindings.Save();
        EachHandler.Call(changed.Value);
    }

    private static readonly PerRun<Action?> changed = new();
    private static readonly PerRun<Action<string, InputSource?>?> swapped = new();
}
