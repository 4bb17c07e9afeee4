using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>The whole text about privacy, as the channel has it.</summary>
public sealed class JPPDetails : ModalWindow
{
    public const string WindowKey = "ChannelPolicy", Template = "Screens/" + WindowKey;

    /// <summary>What the channel says when the text on the page holds.</summary>
    private const string unchanged = "-1";

    public Label contetText = null!;
    public Scroller scrollView = null!;

    /// <summary>Opens when the text is there.</summary>
    public static void show()
    {
        if ((Core.UI.GetWindow(WindowKey) ?? Core.UI.LoadAndRegisterWindow(Template)) is not JPPDetails page)
            return;

        ClientIdeSystem.Control(ClientIde.YsclVal, (string text) =>
        {
            if (text != unchanged)
                page.contetText.SetTextDirectly(text);

            page.Show();
        });
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        scrollView.Share = new Vector2(0, 1);
    }
}
