using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>The whole text about privacy, as the channel has it.</summary>
public sealed class JPPDetails : ModalWindow
{
    public const string WindowKey = "ChannelPolicy", Template = "Screens/" + WindowKey;

    /// <summary>What the channel says when the text on the page holds.</summary>
    private const string unchanged = "-1";

    /// <summary>Units that a held key scrolls in a second.</summary>
    private const float speed = 900;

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

    /// <summary>There is only one button, so these keys are free.</summary>
    protected override void Frame()
    {
        Fit();
        float rest = scrollView.Content!.Size.Y - scrollView.Area.Size.Y;
        int way = (IsHeld(Keys.Up, PadButton.Up) ? 1 : 0) - (IsHeld(Keys.Down, PadButton.Down) ? 1 : 0);
        if (way != 0 && rest > 0 && IsFocused)
            scrollView.Share = new Vector2(0, Math.Clamp(scrollView.Share.Y + way * speed * Clock.RealDelta / rest, 0, 1));
    }

    /// <summary>The page is as long as what the channel has sent.</summary>
    private void Fit()
    {
        var (content, text) = (scrollView.Content!, contetText.Area);
        float height = contetText.PreferredSize.Y;
        if (Math.Abs(content.Size.Y - height) < 1)
            return;

        text.SetFromTop(0, 0, text.Size.X, height);
        content.SetFromTop(0, 0, content.Size.X, height);
    }

    private static bool IsHeld(Keys key, PadButton button) => Keyboard.IsDown(key) || Pads.Current?.IsDown(button) == true;
}
