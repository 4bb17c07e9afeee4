/*
 * Checks which cars a crossing lets in: beside another car where there are no lights, at lights,
 * with somebody on the crosswalk, and after a rewind. Each test has a ModelCrossing of its own,
 * where the order of the Arrive calls decides who is let in first. MayGo is then read again after
 * a light, a car or a walker has changed.
 */
using VirovovIror.Traffic;
using static GameStateRecording.GameStateRecorder.RecorderState;
using static VirovovIror.Traffic.CrossroadSide;

namespace Kerbline.Game.Tests.Traffic.Crossings;

public class WhoMayGo
{
    [Theory]
    [InlineData(Bottom, Direction.Left, Top, Direction.Straight, false)]
    [InlineData(Bottom, Direction.Left, Top, Direction.Left, false)]
    [InlineData(Bottom, Direction.Right, Top, Direction.Straight, true)]
    [InlineData(Bottom, Direction.Straight, Top, Direction.Straight, true)]
    [InlineData(Bottom, Direction.Straight, CrossroadSide.Right, Direction.Straight, false)]
    [InlineData(Bottom, Direction.Right, CrossroadSide.Left, Direction.Straight, false)]
    [InlineData(Bottom, Direction.Right, CrossroadSide.Right, Direction.Straight, true)]
    public void NextToACarThatWasLetIn(CrossroadSide from, Direction turn, CrossroadSide otherFrom, Direction otherTurn, bool goes)
    {
        using var model = new ModelCrossing(lit: false, lanes: 1);
        var first = model.Arrive(otherFrom, otherTurn);
        // Arrives second on purpose: the other car is let in whatever the row says, and the row
        // decides about this one alone.
        var second = model.Arrive(from, turn);
        Assert.True(first.MayGo);
        Assert.Equal(goes, second.MayGo);
        Assert.Equal(goes ? null : first, second.WaitingFor);

        model.Crossing.RemoveCarFromCrossRoad(first);
        // No step of the model lies between, so the removal itself has to free the waiting car.
        Assert.True(second.MayGo);
    }

    /// <summary>Else each would wait for the next one, for ever.</summary>
    [Fact]
    public void BeforeACarBehindThatWasLetInFirst()
    {
        using var model = new ModelCrossing(lit: false, lanes: 1);
        var behind = model.Arrive(Bottom, Direction.Left);
        behind.Way = -8;
        behind.Place();
        var opposite = model.Arrive(Top, Direction.Straight);
        // A left turn gives way to oncoming cars in the table above. Here the left turner was let
        // in before the other came, and keeps its right.
        Assert.Equal((true, false), (behind.MayGo, opposite.MayGo));
        Assert.True(model.Arrive(Bottom, Direction.Left).MayGo);
    }

    [Fact]
    public void AtLights()
    {
        using var model = new ModelCrossing(lit: true, lanes: 1);
        model.WaitFor(Bottom, LightState.Red);
        var (ahead, right) = (model.Arrive(Bottom, Direction.Straight), model.Arrive(Top, Direction.Right));
        Assert.False(ahead.MayGo || right.MayGo);
        model.WaitFor(Bottom, LightState.YellowAndRed);
        Assert.True(right.MayGo, "Right turns need not wait for green.");
        Assert.False(ahead.MayGo);

        // People on the crosswalk count more than the light.
        var walker = new SceneObject("Walker").Add<PedestrianBehaviour>();
        model.Crossing.AddPedestrianToCrossing(walker, (int)Bottom);
        // The walker is on the side where the car going straight comes in, so green does not help
        // it until he is removed.
        model.WaitFor(Bottom, LightState.Green);
        Assert.False(ahead.MayGo);
        model.Crossing.RemovePedestrianFromCrossing(walker);
        Assert.True(ahead.MayGo);
        Assert.Empty(model.Errors);
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(1, false)]
    [InlineData(-4, false)]
    public void WhileSomebodyWalksToTheRight(float metresFromLane, bool goes)
    {
        using var model = new ModelCrossing(lit: false, lanes: 1);
        var end = model.In(Bottom).points[^1].cachedGlobalPosition;
        var walker = new SceneObject("Walker").Add<PedestrianBehaviour>();
        // The walker heads for 9 m to the right of the lane's last point. At 4 he has left the
        // lane behind, at 1 he is still in front of the car, and at -4 he has yet to pass it.
        walker.PedestrianPosition = end + new Vector3(metresFromLane, 0, 0);
        walker.NextPoint = new TrafficPointData { cachedGlobalPosition = end + new Vector3(9, 0, 0) };
        model.Crossing.AddPedestrianToCrossing(walker, (int)Bottom);
        Assert.Equal(goes, model.Arrive(Bottom, Direction.Straight).MayGo);
        Assert.Empty(model.Errors);
    }

    [Fact]
    public void AfterTimeWasWoundBack()
    {
        using var model = new ModelCrossing(lit: true, lanes: 1);
        model.WaitFor(Bottom, LightState.Red);
        var car = model.Arrive(Bottom, Direction.Straight);
        car.Path.lastCrossing = model.Crossing;
        car.Route.Add(model.In(Bottom).points[0]);
        model.Traffic.activeTrafficCars.Add(car);
        model.Recorder.State = Recording;
        model.Recorder.State = Rewinding;
        // Time runs back for one second between two spells of recording. Afterwards the car has to
        // wait at the crossing again, and the next green has to free it.
        model.Step(1);
        model.Recorder.State = Recording;
        Assert.True(car.WaitingOnCrossroad);
        model.WaitFor(Bottom, LightState.Green);
        Assert.True(car.MayGo);
        Assert.Empty(model.Errors);
    }
}
