using Velmorin.Hosting;

namespace VirovovIror.Controls;

/// <summary>Tells when keys or a pad have chosen a button of a screen, and when no button is chosen any more.</summary>
public sealed class ControllerMenuSupportAgent
{
    private static readonly PerRun<ControllerMenuSupportAgent?> instance = new();
    private static readonly PerRun<Action?> activated = new(), deactivated = new();

    private ControllerMenuSupportAgent() { }

    /// <summary>Null before <see cref="Init"/>.</summary>
    public static ControllerMenuSupportAgent? Instance => instance.Value;

    public static event Action? ButtonActivate { add => activated.Value += value; remove => activated.Value -= value; }

    public static event Action? AllButtonsDeactivate { add => deactivated.Value += value; remove => deactivated.Value -= value; }

    public static void Init() => instance.Value ??= new ControllerMenuSupportAgent();

    public void OnButtonActivate() => EachHandler.Call(activated.Value);

    public void OnAllButtonsDeactivate() => EachHandler.Call(deactivated.Value);
}
