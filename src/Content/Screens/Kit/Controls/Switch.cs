using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>On or off, as a knob that slides.</summary>
public sealed class Switch : Toggle, IFocusShape
{
    private const float slideTime = 0.1f;

    public SwitchFace face = null!;

    /// <summary>Shows this state whatever it really is.</summary>
    public ControlState? ShownState { get; set; }

    Area IFocusShape.MarkedArea => Area;

    float IFocusShape.MarkGap => 9;

    float IFocusShape.MarkRadius => Area.Size.Y / 2;

    protected override void MarkChanged(bool isOn, bool atOnce)
    {
        if (atOnce)
            face.Place = isOn ? 1 : 0;
    }

    protected override void Flipped() => ScreenSounds.Play(isOn ? ScreenSounds.SwitchOn : ScreenSounds.SwitchOff);

    protected override void StateChanged(ControlState state, bool atOnce)
    {
        state = ShownState ?? this.Shown(state);
        face.IsHovered = state == ControlState.Hovered;
        face.Color = Color.White.WithAlpha(state == ControlState.Off ? Style.OffCover : 1);
    }

    protected override void Frame() => face.Place = Maths.MoveTowards(face.Place, isOn ? 1 : 0, Clock.RealDelta / slideTime);
}

/// <summary>Draws a <see cref="Switch"/>.</summary>
public sealed class SwitchFace : Sign
{
    private const float knobRadius = 15;

    public SwitchFace() => TakesPointer = true;

    /// <summary>Of the knob: 0 off, 1 on.</summary>
    public float Place { get; set => Change(ref field, value); }

    public bool IsHovered { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        float radius = size.Y / 2;
        painter.Fill(rect, Color.Lerp(Color.Hex(0x0C1320), Palette.Main, Place), radius);
        if (Place < 1)
            painter.Frame(rect, (IsHovered ? Color.Hex(0x7C90B8) : Color.Hex(0x5A6E96)).WithAlpha(1 - Place), 2, radius);

        var knob = new Vector2(Maths.Lerp(radius, size.X - radius, Place), radius);
        painter.Circle(knob, knobRadius, Color.Lerp(Palette.SoftText, Palette.Ink, Place));
        if (Place > 0.5f)
            painter.Shape(Icons.Yes, new Rect(knob.X - 11, knob.Y - 11, 22, 22), Palette.Main.WithAlpha(Place * 2 - 1), 2.4f);
    }
}
