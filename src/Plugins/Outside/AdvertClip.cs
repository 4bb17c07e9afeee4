using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Sound;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// A test advert over the whole window, which says who has asked for it. It promotes nothing. After a moment it can be left, at its end it
/// is earned.
/// </summary>
internal sealed class AdvertClip(string network, string unit) : ModalSurface
{
    private const float Length = 5, UntilClose = 2; // seconds
    private const float Width = 1920, Height = 1080, Head = 60;

    private static readonly TextStyle name = TrialLook.Strong(110), title = TrialLook.Strong(30, 0.012f), value = TrialLook.Strong(30),
        text = new(28), big = TrialLook.Strong(100), middle = TrialLook.Strong(58, 0.04f), button = TrialLook.Strong(40, 0.012f);

    private static readonly Rect card = FromTop(64, 108, 1040, 796), panel = FromTop(1156, 108, 700, 796),
        fail = FromTop(1196, 722, 200, 72), leave = FromTop(1436, 944, 420, 100);

    private readonly List<AdvertNews> news = [AdvertNews.Opened];
    private Vector2 corner;
    private float scale = 1;
    private float time;

    /// <summary>In their order; complete when it has closed.</summary>
    public IReadOnlyList<AdvertNews> News => news;

    private bool CanLeave => time >= UntilClose;

    protected override void Opened()
    {
        if (Assets.Load<SoundClip>("Sounds/congratulations") is { } jingle)
            Play(jingle);
    }

    protected override void Frame(float delta)
    {
        time += delta;
        if (TrialRules.Current.End is { } wanted)
            End(wanted switch { TrialEnd.Done => AdvertNews.Completed, TrialEnd.Cancelled => AdvertNews.Left, _ => AdvertNews.ShowFailed });
        else if (time >= Length)
            End(AdvertNews.Completed);
    }

    protected override void Pressed(Vector2 place)
    {
        var own = (place - corner) / scale;
        if (CanLeave && leave.Contains(own))
            End(AdvertNews.Left);
        else if (fail.Contains(own))
            End(AdvertNews.ShowFailed);
    }

    protected override void KeyPressed(Keys key)
    {
        if (key == Keys.Escape && CanLeave)
            End(AdvertNews.Left);
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), TrialLook.Ground);
        scale = MathF.Min(1, size.X / Width);
        corner = (size - scale * new Vector2(Width, Height)) / 2;
        painter.Fill(new Rect(0, size.Y - Head, size.X, Head), TrialLook.Special);
        painter.Text("TRIAL ADVERT", title, new Vector2(40, size.Y - 41), TrialLook.Ink);
        painter.Move(corner, scale: scale);
        PaintCard(painter);
        PaintPanel(painter);
        painter.Back();
    }

    private static void PaintCard(Painter painter)
    {
        TrialLook.PaintCard(painter, card);
        painter.Circle(card.Centre, 302, Color.White);
        painter.Circle(card.Centre, 294, TrialLook.Ink);
        painter.Text("KERBLINE", big, card.Centre + new Vector2(0, 40), Color.White, TextAlign.Centre);
        painter.Text("TEST ADVERT", middle, card.Centre - new Vector2(0, 56), TrialLook.Main, TextAlign.Centre);
        painter.Text("Nothing is for sale.", text, card.Centre - new Vector2(0, 120), TrialLook.SoftText, TextAlign.Centre);
    }

    private void PaintPanel(Painter painter)
    {
        float left = panel.X + 40, right = panel.Max.X - 40;
        painter.Fill(panel, TrialLook.Panel, radius: 16);
        painter.Text(network, name, new Vector2(left, 820), TrialLook.Text);
        painter.Text("Unit", text, new Vector2(left, 700), TrialLook.SoftText);
        painter.Text(unit, value, new Vector2(right, 700), TrialLook.Text, TextAlign.Right);
        painter.Text("Reward", text, new Vector2(left, 640), TrialLook.SoftText);
        painter.Text($"in {MathF.Ceiling(Math.Max(0, Length - time)):0} s", value, new Vector2(right, 640), TrialLook.Text, TextAlign.Right);
        painter.Fill(new Rect(left, 590, right - left, 12), TrialLook.Ink, radius: 6);
        painter.Fill(new Rect(left, 590, (right - left) * Math.Min(1, time / Length), 12), TrialLook.Special, radius: 6);
        painter.Text("OR ANSWER", title, new Vector2(left, 385), TrialLook.Special);
        painter.Fill(fail, TrialLook.Button, radius: 12);
        painter.Text("FAIL", title, fail.Centre - new Vector2(0, 11), TrialLook.Text, TextAlign.Centre);
        painter.Text("Closed before the reward, it counts as cancelled.", text, new Vector2(left, 215), TrialLook.SoftText);
        painter.Fill(leave, CanLeave ? TrialLook.Main : TrialLook.Button, radius: 16);
        painter.Text(CanLeave ? "CLOSE" : $"{MathF.Ceiling(UntilClose - time):0}", button, leave.Centre - new Vector2(0, 14),
            CanLeave ? TrialLook.Ink : TrialLook.SoftText, TextAlign.Centre);
    }

    private void End(AdvertNews how)
    {
        if (news.Count > 1)
            return;

        news.Add(how);
        Close();
    }

    private static Rect FromTop(float left, float top, float width, float height) => new(left, Height - top - height, width, height);
}
