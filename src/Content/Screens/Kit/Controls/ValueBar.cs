using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A value that the player drags or changes with the keys.</summary>
public sealed class ValueBar : Slider, IFocusShape
{
    public ValueKnob knob = null!;

    /// <summary>Shows the value as a number, from 0 to 10; null: none.</summary>
    public Label? number;

    /// <summary>Shows this state whatever it really is.</summary>
    public ControlState? ShownState { get; set; }

    Area IFocusShape.MarkedArea => knob.Area;

    float IFocusShape.MarkGap => 9;

    float IFocusShape.MarkRadius => ValueKnob.Radius;

    protected override void StateChanged(ControlState state, bool atOnce)
    {
        state = ShownState ?? this.Shown(state);
        knob.Radii = state switch { ControlState.Hovered => 19, ControlState.Pressed => 15, _ => ValueKnob.Radius };
        knob.IsOff = state == ControlState.Off;
        if (state == ControlState.Off || Object.Get<ElementGroup>() != null)
            Object.GetOrAdd<ElementGroup>().Opacity = state == ControlState.Off ? Style.OffCover : 1;
    }

    protected override void UpdateVisuals()
    {
        base.UpdateVisuals();
        if (number == null)
            return;

        Span<char> text = stackalloc char[8];
        ((int)MathF.Round(normalizedValue * 10)).TryFormat(text, out int length);
        number.SetText(text[..length]);
    }
}

/// <summary>The knob of a <see cref="ValueBar"/>.</summary>
public sealed class ValueKnob : Sign
{
    public const float Radius = 17;

    public ValueKnob() => TakesPointer = true;

    /// <summary>As it is drawn now.</summary>
    public float Radii { get; set => Change(ref field, value); } = Radius;

    public bool IsOff { get; set => Change(ref field, value); }

    protected override float Overhang => 24;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = size / 2;
        var rect = new Rect(centre.X - Radii, centre.Y - Radii, 2 * Radii, 2 * Radii);
        painter.Plate(rect, new PlateStyle(IsOff ? Palette.SoftText : Palette.Text)
        {
            Radius = Radii,
            Shadow = Color.Hex(0x03060C, 0.45f),
            ShadowDrop = 4,
            ShadowBlur = 12,
        });
        foreach (float x in (ReadOnlySpan<float>)[-6, 1])
            Slant.Fill(painter, new Rect(centre.X + x - 0.5f, centre.Y - 6, 3.5f, 12), Palette.Ink);
    }
}
