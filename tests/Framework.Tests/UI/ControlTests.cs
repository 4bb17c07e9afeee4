using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.Events;
using Velmorin.UI;
using Velmorin.Utility;

namespace Kerbline.Framework.Tests.UI;

public sealed class ControlTests : IDisposable
{
    private readonly WindowRun run = new(
        "{'localeConfig':{'localization':{'english':{'hello':'Hello {0}'},'german':{'hello':'Hallo {0}'}}," +
        "'languages':[{'name':'English'},{'name':'German'}]}}");
    private readonly StandardWindow window;

    public ControlTests()
    {
        window = run.Add<StandardWindow>("Window");
        window.Area.Fill();
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void NamesMayHoldBraces()
    {
        var label = window.Area.Add<Label>("Label");
        window.Show();
        run.Settle();
        label.SetText("hello", "one");
        Assert.Equal("Hello one", label.Text);
        label.SetTextDirectly("50 {percent}");
        Assert.Equal("50 {percent}", label.Text);
        label.SetTextDirectly("{0} ok");
        Assert.Equal("{0} ok", label.Text);
    }

    [Fact]
    public void WindowIsUsableWithMouseKeysAndPadAlone()
    {
        var pressed = new List<string>();
        var first = AddButton("First", 100, pressed);
        var second = AddButton("Second", 300, pressed);
        var below = run.Add<FreeWindow>("Below");
        AddButton("Hidden", 100, pressed, below);
        window.firstControl = second;
        window.Show();
        run.Settle();
        Assert.Equal(second.Object, InterfaceInput.Current!.Focused);

        run.Host.Input.Tap(Keys.Enter);
        run.Host.Step();
        run.Host.Input.Tap(Keys.Up);
        run.Host.Step();
        run.Host.Input.Tap(Keys.Enter);
        run.Host.Step();
        Assert.Equal(["Second", "First"], pressed);

        var pad = run.Host.Input.PlugPad();
        Tap(PadButton.Down);
        Tap(PadButton.South);
        Assert.Equal("Second", pressed[^1]);

        Assert.True(run.Host.Input.Click(first.Object));
        run.Host.Step(2);
        Assert.Equal("First", pressed[^1]);
        Assert.Equal(4, pressed.Count);

        // Another window takes the keys, and the way back leads to the control that was used last.
        var question = run.Add<ModalWindow>("Question");
        var yes = AddButton("Yes", 100, pressed, question);
        question.Show();
        run.Settle();
        Assert.Equal(yes.Object, InterfaceInput.Current.Focused);
        Tap(PadButton.East);
        run.Settle();
        Assert.Equal("Window", run.Visible);
        Assert.Equal(first.Object, InterfaceInput.Current.Focused);

        // If that one has gone meanwhile, not whatever stands beside its place gets them.
        AddButton("Beside", 190, pressed);
        question.Show();
        run.Settle();
        first.Object.Active = false;
        Tap(PadButton.East);
        run.Settle();
        Assert.Equal(second.Object, InterfaceInput.Current.Focused);

        void Tap(PadButton button)
        {
            run.Host.Input.Set(pad, button, true);
            run.Host.Step();
            run.Host.Input.Set(pad, button, false);
            run.Host.Step();
        }
    }

    [Fact]
    public void WindowThatOpensAnewBeginsWithItsFirstControl()
    {
        var pressed = new List<string>();
        var first = AddButton("First", 100, pressed);
        var second = AddButton("Second", 300, pressed);
        window.firstControl = first;
        window.Show();
        run.Settle();
        InterfaceInput.Current!.Focused = second.Object;
        run.Add<StandardWindow>("Next").Show(); // covers it
        run.Settle();
        window.Show();
        run.Settle();
        Assert.Equal(first.Object, InterfaceInput.Current.Focused);
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = window.Object.Add<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(index => window.Area.Add<Toggle>($"Toggle {index}")).ToArray();
        window.ShowWithoutTransition();
        var told = new List<string>();
        foreach (var toggle in toggles)
        {
            toggle.group = group;
            toggle.ValueChanged += on => told.Add($"{toggle.Name} {on}");
        }

        toggles[0].isOn = true;
        toggles[0].isOn = true;
        toggles[2].isOn = true;
        toggles[2].Submitted(); // none may be off
        Assert.Equal([toggles[2]], group.ActiveToggles());
        Assert.Equal(["Toggle 0 True", "Toggle 0 False", "Toggle 2 True", "Toggle 2 True"], told);

        toggles[2].Object.Active = false;
        toggles[1].isOn = true;
        Assert.True(toggles[2].isOn); // it has left the group for the time being
        group.SetAllTogglesOff();
        Assert.False(group.AnyTogglesOn());
        Assert.False(group.allowSwitchOff);
    }

    [Fact]
    public void SliderFollowsKeysAndMouseAndStaysInItsRange()
    {
        var slider = window.Area.Add<Slider>("Slider");
        slider.Area.SetFromTop(100, 100, 200, 20);
        slider.Object.Add<PlateWidget>();
        slider.fillRect = slider.Area.Add<Area>("Fill");
        (slider.maxValue, slider.wholeNumbers) = (10, true);
        var told = new List<float>();
        slider.ValueChanged += told.Add;
        window.ShowWithoutTransition();
        run.Host.Step(2);
        slider.value = 2.5f;
        slider.value = 3.5f;
        slider.value = 99;
        slider.maxValue = 8;
        Assert.Equal([2, 4, 10, 8], told);

        Assert.True(slider.Moved(FocusMove.Left));
        Assert.False(slider.Moved(FocusMove.Up));
        slider.direction = Slider.Direction.RightToLeft;
        Assert.True(slider.Moved(FocusMove.Left));
        Assert.Equal(8, slider.value);
        slider.direction = Slider.Direction.LeftToRight;

        float scale = Display.Height / 1080f;
        run.Host.Input.MoveMouse(new Vector2(150 * scale, Display.Height - 110 * scale));
        run.Host.Input.Press(MouseButton.Left);
        run.Host.Step();
        Assert.Equal(2, slider.value);
        run.Host.Input.MoveMouse(new Vector2(1500 * scale, Display.Height - 500 * scale));
        run.Host.Step();
        Assert.Equal(8, slider.value);
        Assert.Equal(1, slider.fillRect.UpperAnchor.X);
        slider.minValue = 8;
        Assert.Equal(0, slider.normalizedValue);
    }

    /// <summary>Whatever shows its value: a stretched bar, or a picture that fills up.</summary>
    [Theory]
    [InlineData(Filling.Whole)]
    [InlineData(Filling.FromLeft)]
    public void AnAnimatedSliderActsOnARealChangeOnly(Filling filling)
    {
        ReflectionUtility.Include([typeof(AnimatedSlider)]);
        var slider = window.Area.Add<AnimatedSlider>("Slider");
        var fill = slider.Area.Add<PictureWidget>("Fill");
        fill.Filling = filling;
        slider.fillRect = fill.Area;
        slider.onValueChanged.actions.Add(new EventAction
        {
            classType = typeof(AnimatedSlider).FullName!,
            classMethod = "Hear",
            parameterType = ParameterType.EventDefined,
            actionComponent = slider
        });
        slider.Set(0.25f, sendCallback: false);
        slider.Finish();
        Assert.Empty(slider.Heard);

        (fill.FillAmount, fill.Area.UpperAnchor) = (0.5f, new Vector2(0.5f, 1));
        slider.Finish();
        Assert.Equal([0.25f], slider.Heard);
    }

    [Fact]
    public void LabelFollowsLanguageAndFitsItsArea()
    {
        var label = window.Area.Add<Label>("Label");
        label.Area.SetFromTop(0, 0, 400, 60);
        label.DefaultFontSize = 30;
        label.SetText("hello", "Vera"); // still hidden
        window.ShowWithoutTransition();
        Assert.Equal("Hello Vera", label.text);
        Core.Locale.SetActiveLanguage("German");
        label.CaseFormat = Velmorin.Utility.TextCaseFormat.Upper;
        Assert.Equal("HALLO VERA", label.text);

        var copy = World.Copy(label, window.Transform);
        copy.SetParameter(0, "Ida");
        Core.Locale.SetActiveLanguage("English");
        Assert.Equal(("HELLO VERA", "HELLO IDA"), (label.text, copy.text));

        label.Area.Size = new Vector2(60, 60);
        run.Host.Step();
        Assert.InRange(label.ShownSize, 5, 20);
        label.Area.Size = new Vector2(400, 60);
        run.Host.Step();
        Assert.Equal(30, label.ShownSize);
    }

    private static Button AddButton(string name, float top, List<string> pressed, Window? parent = null)
    {
        parent ??= Core.UI.GetWindow<StandardWindow>()!;
        parent.Area.Fill();
        var button = parent.Area.Add<Button>(name);
        button.Area.SetFromTop(100, top, 300, 80);
        button.Object.Add<PlateWidget>();
        button.Click += sender => pressed.Add(sender.Name);
        return button;
    }

    private sealed class AnimatedSlider : Slider
    {
        public List<float> Heard { get; } = [];

        [Callable]
        public void Hear(float value) => Heard.Add(value);

        /// <summary>As if an animation had just written its values.</summary>
        public void Finish() => Animated();

        public new void Set(float input, bool sendCallback) => base.Set(input, sendCallback);
    }
}
