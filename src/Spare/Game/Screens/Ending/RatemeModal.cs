using PluginAgents;
using Velmorin.UI;

namespace VirovovIror.UI.Game;

/// <summary>Asks for a rating, in one of several looks that the maker can choose from outside.</summary>
public class RatemeModal : ModalWindow
{
    private const int usualSize = 64;
    private const int plainSize = 75;
    private const int plain = 4;

    public SceneObject stars = null!;
    public SceneObject title = null!;
    public Label text = null!;

    /// <summary>Message of the usual looks, then that of the plain one.</summary>
    public string[] localizationKeys = [];

    /// <summary>One object for each look.</summary>
    public SceneObject[] variants = [];

    protected override void OnWillShow()
    {
        base.OnWillShow();
        int look = PluginManagerUtil.GetRemoteParameterInt(RemoteParamName.RATEME_STARS_VARIANT, 0);
        for (int i = 0; i < variants.Length; i++)
            variants[i].Active = i == look;

        if (look is >= 0 and <= 2)
        {
            Write(0, usualSize, wraps: false);
            title.Active = true;
            stars.Active = look == 0 && Chance.Game.Range(0, 2) == 0;
        }
        else if (look == plain)
        {
            Write(1, plainSize, wraps: true);
            title.Active = stars.Active = false;
        }
    }

    private void Write(int message, int size, bool wraps)
    {
        (text.Wrap, text.DefaultFontSize) = (wraps, size);
        text.SetText(localizationKeys[message]);
    }
}
