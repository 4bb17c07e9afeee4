using Velmorin.Networking;
using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <summary>Somebody on the pavement whom all players see: the master's program walks him.</summary>
public class PedestrianWatcher : SharedWatcher
{
    private PedestrianBehaviour pedestrianBehaviour = null!; // from Created on

    protected override void Created()
    {
        base.Created();
        pedestrianBehaviour = Object.Get<PedestrianBehaviour>() ?? throw new InvalidOperationException($"{Name} does not walk.");
        pedestrianBehaviour.FigureMoved += TellMove;
        PedestrianManager.Instance?.Adopt(pedestrianBehaviour);
        if (!view.isControlledByMe)
            Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.NetworkingViewActiveCheck, view.viewID);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        PedestrianManager.Instance?.Forget(pedestrianBehaviour);
    }

    /// <summary>He is walked by his place, whoever does it.</summary>
    public override void SetupRigidbody() => myRigidbody ??= Object.Get<Body>();

    protected override void Switched(bool on)
    {
        base.Switched(on);
        if (!view.isControlledByMe)
            PedestrianManager.Instance?.UpdatePedestrianStatus(pedestrianBehaviour, on);
    }

    protected override void TellSwitched(bool on) => view.SetNetworkActive(on, resetPosition: true);

    protected override void Disable() => PedestrianManager.Instance?.DisablePedestrian(pedestrianBehaviour, true);

    protected override void TakeOver()
    {
        if (PedestrianManager.Instance is not { } people)
            return;

        if (Object.Active)
            people.GoOnWith(pedestrianBehaviour);
        else
            people.UpdatePedestrianStatus(pedestrianBehaviour, false);
    }

    protected override void HandOver() => pedestrianBehaviour.DisablePedestrian();

    protected override void HandleMessage(int code, object? value1, object? value2, object? value3)
    {
        if (value1 is not int about || about != view.viewID)
            return;

        if (code == MultiplayerMessageType.NetworkingViewActiveCheck && view.isControlledByMe)
            AnswerWhetherHere();
        else if (code == MultiplayerMessageType.ChangeAnimationID && value2 is int move && !view.isControlledByMe)
            Show(move, value3);
    }

    private void TellMove(int move, bool? isMoving)
    {
        if (view.isControlledByMe)
            Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.ChangeAnimationID, view.viewID, move, isMoving);
    }

    private void Show(int move, object? isMoving)
    {
        if (move == PedestrianBehaviour.MoveId)
            pedestrianBehaviour.Controller?.Set(move, isMoving is true);
        else if (move == PedestrianBehaviour.FearId || move == PedestrianBehaviour.PhoneId || move == PedestrianBehaviour.LookAwayId)
            pedestrianBehaviour.Controller?.Trigger(move);
    }
}
