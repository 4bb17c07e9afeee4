using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

/// <summary>A plate that can be pressed, clicked and focused, and writes down what happens to it.</summary>
internal sealed class TestControl : Control, IClickTarget, ISubmitTarget
{
    public List<string> Told { get; set; } = [];

    public Action? Click { get; set; }

    public static TestControl Make(Area parent, string name, Rect place, List<string>? told = null)
    {
        var control = parent.Add<TestControl>(name);
        control.Told = told ?? [];
        control.Area.LowerAnchor = control.Area.UpperAnchor = Vector2.Zero;
        control.Area.LowerOffset = place.Min;
        control.Area.UpperOffset = place.Max;
        control.Object.Add<PlateWidget>();
        return control;
    }

    public void Clicked(Pointer pointer)
    {
        Told.Add($"{Name} clicked {pointer.Clicks}");
        Click?.Invoke();
    }

    public void Submitted() => Told.Add($"{Name} submitted");

    public override void PointerEntered(Pointer pointer)
    {
        base.PointerEntered(pointer);
        Told.Add($"{Name} entered");
    }

    public override void PointerLeft(Pointer pointer)
    {
        base.PointerLeft(pointer);
        Told.Add($"{Name} left");
    }

    public override void Pressed(Pointer pointer)
    {
        base.Pressed(pointer);
        Told.Add($"{Name} pressed");
    }

    public override void Released(Pointer pointer)
    {
        base.Released(pointer);
        Told.Add($"{Name} released");
    }

    protected override void StateChanged(ControlState state, bool atOnce) => States.Add(state);

    public List<ControlState> States { get; } = [];
}
