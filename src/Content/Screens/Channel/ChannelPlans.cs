using Kerbline.Plugins.Channel;
using Kerbline.Plugins.Outside;
using VirovovIror;

namespace Kerbline.Content.Screens.Channel;

/// <summary>The edition for app stores.</summary>
internal static class ChannelPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("ChannelStart", ScreenHome.OnDemand, ChannelScreens.BuildStart),
        new("ChannelPacks", ScreenHome.OnDemand, ChannelScreens.BuildPacks) { Sample = ChannelScreens.ShowPacks },
        new(JPPDetails.WindowKey, ScreenHome.OnDemand, ChannelScreens.BuildPolicy) { Sample = ChannelScreens.ShowPolicy },
        new("ChannelTip", ScreenHome.OnDemand, ChannelScreens.BuildTip) { LiesOver = SceneNames.Garage },
        new("ChannelQuit", ScreenHome.OnDemand, ChannelScreens.BuildQuit) { LiesOver = SceneNames.Garage },
        new(SignViewInfo.WindowKey, ScreenHome.OnDemand, SignInScreen.Build) { LiesOver = SceneNames.Garage, Sample = SignInScreen.ShowSample },
    ];

    /// <summary>What the channel draws over all scenes.</summary>
    public static void Register()
    {
        Assets.RegisterTemplate(NativeAdverts.Whole, NativeAdverts.BuildWhole);
        Assets.RegisterTemplate(NativeAdverts.Small, NativeAdverts.BuildSmall);
        Assets.RegisterTemplate(ChannelEvents.Template, ChannelEvents.Build);
        Assets.RegisterTemplate(ShortMessage.Template, NativeAdverts.BuildMessage);
    }
}
