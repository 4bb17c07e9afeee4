using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>One of the player's keys as the car feels it: silent while a window has the keys.</summary>
/// <param name="action">One of <see cref="DriverActions"/>.</param>
public sealed class DriverKey(string action)
{
    private Binding? binding;

    /// <summary>0 to 1.</summary>
    public float Value => IsFree ? Binding?.Value ?? 0 : 0;

    public bool IsDown => IsFree && Binding is { IsDown: true };

    public bool WentDown => IsFree && Binding is { WentDown: true };

    private static bool IsFree => InputManager.ProfileState == ProfileState.Gameplay;

    private Binding? Binding => binding ??= Bindings.Get(action);
}
