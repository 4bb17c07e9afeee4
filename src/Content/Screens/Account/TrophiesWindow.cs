using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Account;

/// <summary>Begins with the trophy that is nearest, and tells about whichever has the focus.</summary>
public sealed class TrophiesWindow : StandardWindow
{
    // In the order of all trophies
    public PlateButton[] buttons = [];
    public CarBadge[] badges = [];
    public Label[] names = [];

    // The chosen one
    public CarBadge badge = null!;
    public Label title = null!;
    public Label text = null!;
    public ProgressBar way = null!;
    public Label percent = null!;

    private int chosen = -1;

    public static void ShowSample(Window window)
    {
        Owned.Show(window);
        float[] shares = [1, 1, 1, 0, 0.72f, 0.4f, 0.55f, 0.35f, 0, 0, 0.2f, 0.1f, 0.3f, 0.64f, 0.4f, 0.7f, 0.6f, 0, 1, 0.5f];
        ((TrophiesWindow)window).Show(shares);
    }

    [Callable]
    public void Choose(int index)
    {
        var trophy = Trophies.All[index];
        float share = badges[index].Share;
        chosen = index;
        (badge.Icon, badge.Tint, badge.Share) = (trophy.Icon, badges[index].Tint, share);
        title.SetText(trophy.Title);
        if (trophy.IsForUsualMode && share < 1 && PropertyKeys.EasyModeTurnedOn.Value)
            text.SetText("trophyNotEasy", Core.Locale.GetString(trophy.Text));
        else
            text.SetText(trophy.Text);

        way.Share = share;
        if (share >= 1)
            percent.SetText("trophyWon");
        else
            percent.SetText("trophyShare", $"{(int)(share * 100)}");
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Show([.. Trophies.All.Select(trophy => trophy.Share)]);
    }

    protected override void Frame()
    {
        base.Frame();
        int focused = Array.FindIndex(buttons, button => button.Object == InterfaceInput.Current?.Focused.Alive());
        if (IsEnabled && focused >= 0 && focused != chosen)
            Choose(focused);
    }

    private void Show(IReadOnlyList<float> shares)
    {
        foreach (var (i, share) in shares.Index())
        {
            badges[i].Share = share;
            names[i].Color = share < 1 ? Palette.SoftText : Palette.Text;
        }

        int nearest = shares.Index().Where(entry => entry.Item < 1).Select(entry => entry.Index).DefaultIfEmpty(0).MaxBy(i => shares[i]);
        firstControl = buttons[nearest];
        Choose(nearest);
    }
}
