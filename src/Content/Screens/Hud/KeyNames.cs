using Kerbline.Engine.Input;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Hints and tips name the player's own keys: {0} starts the engine, {1} brakes and drives backwards, {2} changes the view.</summary>
internal static class KeyNames
{
    private static readonly string[] actions = [DriverActions.Engine, DriverActions.Brake, DriverActions.Camera];

    /// <summary>On the device that was used last.</summary>
    public static string[] Now()
    {
        var device = DriverKey.Shown;
        return [.. actions.Select(action => DriverKey.SourceOf(action, device)?.Label ?? "")];
    }
}
