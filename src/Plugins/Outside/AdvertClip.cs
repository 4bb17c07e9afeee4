using Kerbline.Engine.Interface;
using Kerbline.Engine.Sound;

namespace Kerbline.Plugins.Outside;

/// <summary>A test card. After a moment it can be left; a video is earned at its end.</summary>
internal sealed class AdvertClip(AdvertRequest request) : TestAdvert(request)
{
    private const float length = 5, untilClose = 2; // seconds
    private const int stones = 20;

    private static readonly TextStyle name = TrialLook.Strong(110), big = TrialLook.Strong(100), middle = TrialLook.Strong(58, 0.04f),
        clock = TrialLook.Strong(46);

    private static readonly Rect card = FromTop(64, 108, 1040, 796), panel = FromTop(1156, 108, 700, 796),
        visit = FromTop(1196, 722, 188, 68), fail = FromTop(1404, 722, 120, 68), hang = FromTop(1544, 722, 120, 68),
        leave = FromTop(1436, 944, 420, 100);

    private bool isClicked;

    protected override bool CanLeave => Time >= untilClose;

    private bool IsVideo => Request.Kind == AdvertKind.Video;

    protected override void Opened()
    {
        if (Assets.Load<SoundClip>("Sounds/congratulations") is { } jingle)
            Play(jingle);
    }

    protected override void Frame(float delta)
    {
        base.Frame(delta);
        if (News.Count == 1 + (isClicked ? 1 : 0) && Time >= length)
            End(AdvertNews.Completed);
    }

    protected override void Leave() => End(AdvertNews.Left);

    protected override void PressedAt(Vector2 place)
    {
        if (CanLeave && leave.Contains(place))
        {
            Leave();
        }
        else if (fail.Contains(place))
        {
            End(AdvertNews.ShowFailed);
        }
        else if (hang.Contains(place))
        {
            End(null);
        }
        else if (visit.Contains(place) && !isClicked)
        {
            isClicked = true;
            Add(AdvertNews.Clicked);
        }
    }

    protected override void PaintContent(Painter painter)
    {
        PaintCard(painter);
        painter.Fill(panel, TrialLook.Panel, radius: 16);
        float left = panel.X + 40, right = panel.Max.X - 40;
        painter.Text(Request.Network, name, new Vector2(left, 830), TrialLook.Text);
        PaintClock(painter, new Vector2(right - 74, 876));
        Line(painter, 736, "Kind", IsVideo ? "rewarded video" : "interstitial");
        Line(painter, 680, "Unit", Request.Unit);
        Line(painter, 624, "Asked by", Request.AskedBy);
        Line(painter, 568, "Loaded in", $"{Request.LoadedIn:0.0} s");
        Line(painter, 512, "Consent", Request.HasConsent switch { true => "yes", false => "no", _ => "not asked for" });
        Line(painter, 456, "Reward", IsVideo ? $"in {MathF.Ceiling(Math.Max(0, length - Time)):0} s" : "none");
        painter.Text("OR ANSWER", Title, new Vector2(left, 376), TrialLook.Special);
        PaintButton(painter, visit, isClicked ? "VISITED" : "VISIT STORE", isOff: isClicked);
        PaintButton(painter, fail, "FAIL");
        PaintButton(painter, hang, "HANG");
        painter.Text(IsVideo ? "Closed before the reward, it counts as cancelled." : "It pays nothing.", Small, new Vector2(left, 215), TrialLook.SoftText);
        PaintButton(painter, leave, CanLeave ? "CLOSE" : $"{MathF.Ceiling(untilClose - Time):0}", isMain: true, isOff: !CanLeave);
    }

    private static void Line(Painter painter, float height, string title, string value)
    {
        painter.Text(title, Small, new Vector2(panel.X + 40, height), TrialLook.SoftText);
        painter.Text(value, Value, new Vector2(panel.Max.X - 40, height), TrialLook.Text, TextAlign.Right);
    }

    private static void PaintCard(Painter painter)
    {
        TrialLook.PaintCard(painter, card);
        painter.Circle(card.Centre, 302, Color.White);
        painter.Circle(card.Centre, 294, TrialLook.Ink);
        painter.Text("KERBLINE", big, card.Centre + new Vector2(0, 40), Color.White, TextAlign.Centre);
        painter.Text("TEST ADVERT", middle, card.Centre - new Vector2(0, 56), TrialLook.Main, TextAlign.Centre);
        painter.Text("Nothing is for sale.", Small, card.Centre - new Vector2(0, 120), TrialLook.SoftText, TextAlign.Centre);
    }

    private void PaintClock(Painter painter, Vector2 centre)
    {
        float share = Math.Max(0, 1 - Time / length);
        for (int i = 0; i < stones; i++)
        {
            var color = i >= share * stones ? TrialLook.Ink : i % 2 == 0 ? TrialLook.Special : Color.Lerp(TrialLook.Special, Color.White, 0.6f);
            painter.Arc(centre, 66, i * 360f / stones, 360f / stones - 1.4f, color, 12);
        }

        painter.Text($"0:{MathF.Ceiling(share * length):00}", clock, centre - new Vector2(0, 16), TrialLook.Text, TextAlign.Centre);
    }
}
