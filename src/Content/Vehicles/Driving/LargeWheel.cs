using Kerbline.Engine.Animation;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>The steering wheel of lorries and buses: one and a quarter turns to full lock, hand over hand.</summary>
internal static class LargeWheel
{
    private const float Degrees = 450;

    public static void Add(SceneObject wheel)
    {
        wheel.Add<StatePlayer>(player => player.Graph = new StateGraph
        {
            States =
            [
                new GraphState(CabinWheelAnimation.Idle),
                new GraphState(CabinWheelAnimation.Left, Turn(-Degrees)) { SpeedParameter = CabinWheelAnimation.Speed },
                new GraphState(CabinWheelAnimation.Right, Turn(Degrees)) { SpeedParameter = CabinWheelAnimation.Speed }
            ],
            Transitions =
            [
                Change(CabinWheelAnimation.Idle, CabinWheelAnimation.Left, CabinWheelAnimation.ToLeft, true),
                Change(CabinWheelAnimation.Idle, CabinWheelAnimation.Right, CabinWheelAnimation.ToRight, true),
                Change(CabinWheelAnimation.Left, CabinWheelAnimation.Idle, CabinWheelAnimation.ToLeft, false),
                Change(CabinWheelAnimation.Right, CabinWheelAnimation.Idle, CabinWheelAnimation.ToRight, false)
            ]
        });
        wheel.Add<CabinWheelAnimation>(hands => (hands.visibleInOuterCamera, hands.forwardSpeed) = (true, 0.8f));
    }

    private static GraphTransition Change(string from, string to, string asked, bool value) =>
        new(from, to, [new GraphCondition(asked, value ? Comparison.IsTrue : Comparison.IsFalse)], Blend: 0);

    private static Motion Turn(float degrees) => new()
    {
        Name = "Steering",
        Length = 1,
        Tracks = [new Track("", TrackKind.Roll, new Curve(new CurveKey(0, 0, OutSlope: degrees), new CurveKey(1, degrees, degrees)))]
    };
}
