using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Outside;

/// <summary>Something of a network that covers the whole window and says who has asked for it. It promotes nothing.</summary>
internal abstract class TestAdvert(AdvertRequest request) : ModalSurface
{
    protected const float Width = 1920, Height = 1080;

    private const float head = 60;

    protected static readonly TextStyle Small = new(28), Title = TrialLook.Strong(30, 0.012f), Value = TrialLook.Strong(30),
        ButtonText = TrialLook.Strong(40, 0.012f);

    private readonly List<AdvertNews> news = [AdvertNews.Opened];
    private Vector2 corner;
    private float scale = 1;

    /// <summary>In their order; complete when it has closed.</summary>
    public IReadOnlyList<AdvertNews> News => news;

    /// <summary>Points of tasks that were done.</summary>
    public int Credits { get; protected set; }

    protected AdvertRequest Request => request;

    /// <summary>The player may go.</summary>
    protected abstract bool CanLeave { get; }

    /// <summary>Seconds since it came.</summary>
    protected float Time { get; private set; }

    /// <summary>In units of a picture of 1920 x 1080 in the middle.</summary>
    protected abstract void PaintContent(Painter painter);

    protected abstract void PressedAt(Vector2 place);

    protected abstract void Leave();

    protected void Add(AdvertNews more) => news.Add(more);

    /// <param name="how">Null: it goes without a word.</param>
    protected void End(AdvertNews? how)
    {
        if (how is { } last)
            news.Add(last);

        Close();
    }

    protected override void Frame(float delta)
    {
        Time += delta;
        if (TrialRules.Current.End is { } wanted)
            End(wanted switch { TrialEnd.Done => AdvertNews.Completed, TrialEnd.Cancelled => AdvertNews.Left, _ => AdvertNews.ShowFailed });
        else if (CanLeave && Pads.Current is { } pad && (pad.WentDown(PadButton.East) || pad.WentDown(PadButton.South)))
            Leave();
    }

    protected override void Pressed(Vector2 place) => PressedAt((place - corner) / scale);

    protected override void KeyPressed(Keys key)
    {
        if (CanLeave && key is Keys.Escape or Keys.Enter)
            Leave();
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), TrialLook.Ground);
        scale = MathF.Min(1, size.X / Width);
        corner = (size - scale * new Vector2(Width, Height)) / 2;
        painter.Fill(new Rect(0, size.Y - head, size.X, head), TrialLook.Special);
        painter.Text("TRIAL ADVERT", Title, new Vector2(40, size.Y - 41), TrialLook.Ink);
        painter.Move(corner, scale: scale);
        PaintContent(painter);
        painter.Back();
    }

    protected static void PaintButton(Painter painter, Rect place, string caption, bool isMain = false, bool isOff = false)
    {
        painter.Fill(place, isMain && !isOff ? TrialLook.Main : TrialLook.Button, radius: isMain ? 16 : 12);
        var style = isMain ? ButtonText : Title;
        var color = isOff ? TrialLook.SoftText : isMain ? TrialLook.Ink : TrialLook.Text;
        painter.Text(caption, style, place.Centre - new Vector2(0, style.Size * 0.36f), color, TextAlign.Centre);
    }

    protected static Rect FromTop(float left, float top, float width, float height) => new(left, Height - top - height, width, height);
}
