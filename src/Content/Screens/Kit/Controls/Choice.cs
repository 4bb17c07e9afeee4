using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>One of several fields side by side; the chosen one is amber.</summary>
public sealed class Choice : Toggle, IFocusShape
{
    public PlateWidget plate = null!;
    public Label caption = null!;
    public IconWidget? icon;

    Area IFocusShape.MarkedArea => Area;

    float IFocusShape.MarkGap => 5;

    float IFocusShape.MarkRadius => Style.Chosen.Radius;

    protected override void MarkChanged(bool isOn, bool atOnce) => Dress(State);

    protected override void Flipped() => ScreenSounds.Play(ScreenSounds.Click);

    protected override void StateChanged(ControlState state, bool atOnce) => Dress(state);

    private void Dress(ControlState state)
    {
        plate.Style = isOn ? Style.Chosen : new PlateStyle(Color.Clear);
        caption.Color = isOn ? Palette.Ink : state == ControlState.Hovered ? Palette.Text : Palette.SoftText;
        if (icon != null)
            icon.Color = caption.Color;
    }
}

/// <summary>Fields side by side, of which one is chosen. Its content is that one's number; of two fields also whether it is the second.</summary>
public sealed class ChoiceGroup : ToggleGroup, IContentContainer<int>, IContentUpdateNotifier<int>, IContentContainer<bool>, IContentUpdateNotifier<bool>
{
    private Action<bool>? isSecondChanged;

    public Toggle[] choices = [];

    int IContentContainer<int>.Content
    {
        get => Array.FindIndex(choices, choice => choice.isOn);
        set => Choose(value);
    }

    bool IContentContainer<bool>.Content
    {
        get => choices[1].isOn;
        set => Choose(value ? 1 : 0);
    }

    public event Action<int>? ValueChanged;

    event Action<bool>? IContentUpdateNotifier<bool>.ValueChanged
    {
        add => isSecondChanged += value;
        remove => isSecondChanged -= value;
    }

    /// <summary>Also before the page is shown, when fields do not switch each other off.</summary>
    public void Choose(int index)
    {
        choices[index].isOn = true;
        foreach (var other in choices)
        {
            if (other != choices[index])
                other.isOn = false;
        }
    }

    /// <summary>Tells the number of each field that is chosen from now on, also before the page is shown.</summary>
    public void WhenChosen(Action<int> tell)
    {
        foreach (var (number, choice) in choices.Index())
        {
            choice.ValueChanged += isOn =>
            {
                if (isOn)
                    tell(number);
            };
        }
    }

    protected override void Started() => WhenChosen(number =>
    {
        ValueChanged?.Invoke(number);
        isSecondChanged?.Invoke(number == 1);
    });
}
