using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Controls that hold a value. Bind them with the framework's value bindings.</summary>
public static class Choices
{
    public static Switch Switch(this Area parent)
    {
        var face = parent.Add<SwitchFace>("Switch");
        return face.Object.Add<Switch>(made => made.face = face);
    }

    /// <param name="hasSteps">Marks the ten steps on the bar.</param>
    public static ValueBar ValueBar(this Area parent, bool hasSteps = false)
    {
        const float trackHeight = 10;
        var slider = parent.Add<ValueBar>("Value bar");
        var track = slider.Area.Add<PlateWidget>("Track");
        track.Style = Style.Track with { Radius = trackHeight / 2, EdgeWidth = 1.5f };
        (track.Area.LowerAnchor, track.Area.UpperAnchor) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        (track.Area.LowerOffset, track.Area.UpperOffset) = (new Vector2(0, -trackHeight / 2), new Vector2(0, trackHeight / 2));
        var fill = track.Area.Add<PlateWidget>("Fill");
        fill.Style = new PlateStyle(Palette.Main) { Radius = trackHeight / 2 };
        fill.Area.Fill();
        if (hasSteps)
            track.Area.Add<StepDots>("Steps").Covering();

        slider.knob = track.Area.Add<ValueKnob>("Knob");
        slider.knob.Area.Size = new Vector2(2 * ValueKnob.Radius);
        (slider.fillRect, slider.handleRect) = (fill.Area, slider.knob.Area);
        return slider;
    }

    /// <summary>Fields side by side, of which one is chosen.</summary>
    public static ChoiceGroup Segments(this Area parent, params ReadOnlySpan<(Caption Caption, Outline? Icon)> fields)
    {
        var frame = parent.Add<PlateWidget>("Choice");
        frame.Style = Style.Track;
        frame.Object.Add<StackLayout>(stack => (stack.IsRow, stack.StretchesAlong, stack.Padding) = (true, true, new Margins(5)));
        var group = frame.Object.Add<ChoiceGroup>();
        group.choices = new Toggle[fields.Length];
        for (int i = 0; i < fields.Length; i++)
            group.choices[i] = Field(frame.Area, group, fields[i].Caption, fields[i].Icon);

        group.choices[0].isOn = true;
        return group;
    }

    private static Choice Field(Area frame, ToggleGroup group, Caption caption, Outline? icon)
    {
        var plate = frame.Add<PlateWidget>(caption.Text);
        plate.Object.Add<StackLayout>(stack =>
        {
            (stack.IsRow, stack.Gap, stack.StretchesAcross, stack.Padding) = (true, 10, false, new Margins(18, 0, 18, 0));
            (stack.Align, stack.VerticalAlign) = (TextAlign.Centre, VerticalAlign.Middle);
        });
        var choice = plate.Object.Add<Choice>(made => made.plate = plate);
        if (icon != null)
            choice.icon = plate.Area.Icon(icon).Wish(30, 30);

        choice.caption = plate.Area.Text(caption, Style.Tab).Wish(least: 0).SameSizeAs("choice");
        choice.group = group;
        return choice;
    }
}
