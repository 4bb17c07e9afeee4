using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Tests;

internal static class WindowWaits
{
    /// <summary>Until the window stands still and has the keys.</summary>
    /// <param name="limit">Seconds.</param>
    public static void WaitForWindow(this HeadlessHost game, string key, float limit = 60)
    {
        Assert.True(
            game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow() is { IsEnabled: true, IsInTransition: false } window && window.Key == key, limit),
            $"{key} is not there: {Core.UI?.GetCurrentFocusedWindow()?.Key} has the keys, and in it {InterfaceInput.Current?.Focused?.Name}. "
            + string.Join('\n', game.Errors));
        game.Step(3);
    }
}
