using Kerbline.Content.Screens.Channel;
using Kerbline.Content.Screens.Settings;
using Kerbline.Plugins.Channel;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Answers the back key in all states of the game.</summary>
internal static class BackKey
{
    /// <summary>Once, when the framework has started.</summary>
    public static void Open()
    {
        var root = new SceneObject("Way back");
        World.KeepAcrossLoads(root);
        root.Add<BackButtonHandler>();
        root.Add<FullScreenKey>();
        if (ChannelEdition.IsOn)
            root.Add<ChannelQuestions>();
        else
            root.Add<QuitQuestion>();
    }
}
