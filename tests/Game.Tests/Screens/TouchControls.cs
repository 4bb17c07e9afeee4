using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Game.Tests.Screens;

public sealed class TouchControls : IDisposable
{
    private const int Finger = 1;

    private readonly HeadlessHost game = new(new HostOptions { Width = 1920, Height = 1080 });
    private readonly Area page;

    public TouchControls()
    {
        page = new SceneObject("Sheet").Add<Sheet>().Object.GetOrAdd<Area>();
        if (InterfaceInput.Current == null)
            new SceneObject("Input").Add<InterfaceInput>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AWheelFollowsTheFingerAndGoesBack()
    {
        var wheel = Add<SteeringWheelGUI>(400);
        wheel.model = wheel.Object.Get<Area>()!;
        Touch(new(960, 540), TouchPhase.Began);
        Touch(new(1010, 540), TouchPhase.Moved);
        Assert.InRange(PlayerInput.Instance.Steer, 0.3f, 0.6f); // half of the way
        Touch(new(1400, 540), TouchPhase.Moved);
        float most = PlayerInput.Instance.Steer;
        Assert.InRange(most, 0.8f, 1);
        Touch(new(1400, 540), TouchPhase.Ended);
        game.StepSeconds(1);
        Assert.Equal(0, PlayerInput.Instance.Steer);
        Touch(new(960, 540), TouchPhase.Began);
        Touch(new(860, 540), TouchPhase.Moved);
        Assert.Equal(-most, PlayerInput.Instance.Steer, 0.001f);
    }

    [Fact]
    public void AWheelTakenAtItsRimTurnsMoreThanOnce()
    {
        var wheel = Add<SteeringWheelRotateGUI>(600);
        wheel.model = wheel.Object.Get<Area>()!;
        TurnFinger(0, TouchPhase.Began);
        for (int angle = 10; angle <= 540; angle += 10)
        {
            TurnFinger(angle, TouchPhase.Moved);
            Assert.Equal(angle / 540f, PlayerInput.Instance.Steer, 0.01f);
        }

        TurnFinger(630, TouchPhase.Moved);
        Assert.Equal(1, PlayerInput.Instance.Steer);
        TurnFinger(360, TouchPhase.Moved); // a quarter back, the shortest way
        TurnFinger(360, TouchPhase.Ended);
        game.StepSeconds(1.2f);
        Assert.Equal(0, PlayerInput.Instance.Steer);
    }

    [Fact]
    public void SwitchesStepBySlidesAndTapsAndStopAtTheirEnds()
    {
        var told = new List<(int, int)>();
        var control = Add<StateControll>(200);
        (control.axis, control.maxState) = (Axis.y, 2);
        control.StateChange += (now, last) => told.Add((now, last));
        game.Step(2);
        told.Clear();
        Tap(new(960, 560));
        Tap(new(960, 562));
        Tap(new(960, 564));
        Assert.Equal(2, control.State);
        Tap(new(960, 500));
        Assert.Equal([(1, 0), (2, 1), (1, 2)], told);
        control.IncreaseState();
        control.allowRotateState = true;
        control.IncreaseState();
        Assert.Equal((0, 2), (control.State, control.LastState));
    }

    private T Add<T>(float size) where T : Component, new()
    {
        var ground = page.Add<PlateWidget>("Control");
        ground.Area.Size = new Vector2(size);
        var control = ground.Object.Add<T>();
        if (control is InputControll input)
            input.name = ControlNames.Steer;

        game.Step(2);
        return control;
    }

    private void TurnFinger(float angle, TouchPhase phase)
    {
        var (sine, cosine) = MathF.SinCos(angle * MathF.PI / 180);
        Touch(new Vector2(960 + 200 * sine, 540 + 200 * cosine), phase);
    }

    private void Tap(Vector2 place)
    {
        Touch(place, TouchPhase.Began);
        Touch(place, TouchPhase.Ended);
    }

    private void Touch(Vector2 place, TouchPhase phase)
    {
        game.Input.Touch(Finger, place, phase);
        game.Step(2);
    }
}
