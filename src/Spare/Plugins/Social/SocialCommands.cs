using Velmorin.Events;
using Velmorin.Plugins;

namespace PM.CoreModule;

/// <summary>
/// Commands for buttons that a configuration makes. Sharing, rating and following need a screen that knows place and reward: such a button only names
/// that fault in the log; <see cref="PluginAgents.SocialAgent"/> has what screens call.
/// </summary>
public static class SocialCommands
{
    [EventMethod]
    public static void ShowSharePanel() => Log.Error("[NOT IMPLEMENTED] Show social share panel");

    [EventMethod]
    public static void RateMe() => Log.Error("[NOT IMPLEMENTED] Rate me");

    [EventMethod]
    public static void FacebookLike() => Log.Error("[NOT IMPLEMENTED] Facebook Like");

    [EventMethod]
    public static void TwitterFollow() => Log.Error("[NOT IMPLEMENTED] Twitter Follow");

    /// <summary>The lists of today, which ask whoever is not signed in.</summary>
    [EventMethod]
    public static void GameCenterLogin() => Core.Plugins.GameServices.ShowLeaderboards(TimeScope.Today);
}
