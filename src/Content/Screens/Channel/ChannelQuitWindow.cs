using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>Shows what tomorrow brings. When that is nothing, it is lower by the field.</summary>
public sealed class ChannelQuitWindow : ModalWindow
{
    public Area panel = null!;
    public Area buttons = null!;
    public SceneObject offer = null!;
    public Label day = null!;
    public Label sum = null!;

    /// <summary>With the field.</summary>
    public float height;

    /// <summary>Of the field.</summary>
    public float offerHeight;

    protected override void OnWillShow()
    {
        base.OnWillShow();
        int next = SignInScreen.Tomorrow(out bool isInRow);
        offer.Active = next > 0;
        float shown = height - (offer.Active ? 0 : offerHeight);
        panel.Size = panel.Size with { Y = shown };
        buttons.SetFromTop(48, shown - 128, panel.Size.X - 96, 88);
        if (next <= 0)
            return;

        day.SetText(isInRow ? "channelDay" : "signDay", $"{next}");
        sum.SetTextDirectly($"+{SignInScreen.Rewards[next - 1]}");
    }
}
