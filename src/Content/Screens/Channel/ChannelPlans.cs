using VirovovIror;

namespace Kerbline.Content.Screens.Channel;

/// <summary>The edition for app stores.</summary>
internal static class ChannelPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("ChannelStart", ScreenHome.Tools, ChannelScreens.BuildStart),
        new("ChannelTip", ScreenHome.Tools, ChannelScreens.BuildTip) { LiesOver = SceneNames.Garage },
        new("ChannelQuit", ScreenHome.Tools, ChannelScreens.BuildQuit) { LiesOver = SceneNames.Garage },
    ];
}
