using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Data;

namespace Kerbline.Plugins.Channel;

/// <summary>
/// The edition for app stores. It plays the same game with the same saves, but talks to the store's own program beside it: see
/// <see cref="ClientIdeSystem"/>. Its start comes between that of the framework and the game's first state.
/// </summary>
public static class ChannelEdition
{
    /// <summary>On the command line, and of its document.</summary>
    public const string Name = "channel";

    private const string firstState = "states/initialState";

    public static bool IsOn => OutsideChoice.Current.Edition == Name;

    /// <summary>Its channel has videos that pay.</summary>
    public static bool HasVideos => IsOn && OutsideChoice.Current.IsTrial;

    /// <summary>Before the framework starts: its first state waits for <see cref="Enter"/>.</summary>
    public static void Hold()
    {
        Core.Config = ConfigTools.LoadConfig();
        var state = Core.Config.GetProperty(firstState, "");
        waiting.Value = state.Value;
        state.Value = "";
    }

    /// <summary>Once the framework runs: who hears the channel, and who draws for it.</summary>
    /// <param name="canvases">Templates of what lies over all scenes.</param>
    public static void Connect(params ReadOnlySpan<string> canvases)
    {
        new SceneObject(nameof(LanguageManager)).Add<LanguageManager>();
        new SceneObject(AdAndroidMessage.ObjectName).Add<AdAndroidMessage>();
        new SceneObject(ClientIdeMessage.ObjectName).Add<ClientIdeMessage>();
        var playable = new SceneObject(nameof(AOBManager));
        playable.Add<AOBManager>();
        World.KeepAcrossLoads(playable);
        foreach (string path in canvases)
        {
            if (Assets.Load<SceneObject>(path) is { } template)
                World.KeepAcrossLoads(World.Copy(template));
        }

        ChannelVideo.MoveOldCoins();
    }

    /// <summary>Opens the game itself.</summary>
    /// <param name="entered">When its first state stands.</param>
    public static void Enter(Action entered) => Core.States.SwitchState(waiting.Value, _ => entered());

    private static readonly PerRun<string> waiting = new(() => "");
}
