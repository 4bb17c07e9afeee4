using Kerbline.Engine.Developer;
using Kerbline.Plugins.Channel;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>What stands before the game in this edition: its packs. A store may want its policy there as well, once.</summary>
internal static class ChannelStart
{
    private const string folder = "Screens/";

    /// <summary>Once the framework runs.</summary>
    public static void Open()
    {
        ChannelEdition.Connect(NativeAdverts.Whole, NativeAdverts.Small, ChannelEvents.Template);
        Load<SignViewInfo>(SignViewInfo.WindowKey).m_Action += SignInScreen.Reward;
        Load<RestingModal>(ChannelQuestions.TipKey);
        Load<ChannelQuitWindow>(ChannelQuestions.QuitKey);
        if (ChannelEdition.HasVideos)
            DeveloperPanels.Add(new ChannelPanel());

        MainThread.Post(AskForPolicy); // when the state machine stands
    }

    /// <summary>Whatever the store wants: before anything leaves the computer, the game itself asks.</summary>
    private static void AskForPolicy()
    {
        if (JPrivacyPolicy.IsAgreed || PluginManager.GetRemoteParameter("PM_POLICY_AT_START") != "TRUE")
        {
            LoadPacks(before: null);
            return;
        }

        var question = Load<JPrivacyPolicy>("ChannelStart");
        question.Opened += () => LoadPacks(question);
        question.Show();
    }

    private static void LoadPacks(Window? before)
    {
        var packs = Load<LoadFromFileExample>("ChannelPacks");
        packs.Loaded += () => ChannelEdition.Enter(() =>
        {
            Core.UI.UnloadRegisteredWindow(packs);
            if (before != null)
                Core.UI.UnloadRegisteredWindow(before);
        });
        packs.Show();
    }

    private static T Load<T>(string name) where T : Window => (T)Core.UI.LoadAndRegisterWindow(folder + name)!;
}
