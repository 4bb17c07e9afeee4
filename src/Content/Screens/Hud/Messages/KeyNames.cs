using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Hints and tips name the player's own keys: {0} starts the engine, {1} brakes and drives backwards, {2} changes the view.</summary>
internal static class KeyNames
{
    private static readonly string[] actions = [DriverActions.Engine, DriverActions.Brake, DriverActions.Camera];

    public static string[] Now() => [.. actions.Select(Of)];

    /// <summary>On the device that was used last.</summary>
    /// <param name="action">One of <see cref="DriverActions"/>.</param>
    public static string Of(string action) => DriverKey.ShownSourceOf(action) is { } source ? SpokenKey.Of(source) : "";
}
