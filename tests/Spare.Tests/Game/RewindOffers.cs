using GameStateRecording;
using VirovovIror.UI;
using State = GameStateRecording.GameStateRecorder.RecorderState;

namespace Kerbline.Spare.Tests.Game;

public sealed class RewindOffers
{
    [Fact]
    public void GoWhileTimeIsWound()
    {
        using var run = new FrameworkRun();
        var recorder = new SceneObject("Recorder").Add<GameStateRecorder>();
        var (offer, hint) = (new SceneObject("Offer"), new SceneObject("Hint"));
        new SceneObject("One").Add<RewindOnDemandStateWatcher>(watcher => (watcher.obj, watcher.stateInActive) = (offer, true));
        new SceneObject("Other").Add<RewindOnDemandStateWatcher>(watcher => watcher.obj = hint);

        recorder.State = State.Recording;
        Assert.Equal((true, false), (offer.Active, hint.Active));
        recorder.State = State.Rewinding;
        recorder.RewindOnDemandActive = true; // too late
        Assert.Equal((false, true), (offer.Active, hint.Active));
        recorder.State = State.Recording;
        Assert.Equal((true, false), (offer.Active, hint.Active));
        recorder.RewindOnDemandActive = false;
        Assert.Equal((false, true), (offer.Active, hint.Active));
    }
}
