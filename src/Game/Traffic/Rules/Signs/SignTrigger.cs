using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic.Signs;

/// <summary>A volume of a sign, on the sign's object or below it. Feels only the small volume under the player's car.</summary>
public abstract class SignTrigger : Behaviour
{
    private int _doubleLineLayerIndex;

    /// <summary>Null when it hangs below none.</summary>
    protected Sign? _sign;

    protected virtual void OnEnter() { }

    protected virtual void OnExit() { }

    protected override void Created()
    {
        _sign = Object.GetInParents<Sign>(inactiveToo: true);
        _doubleLineLayerIndex = Layers.Number(LayerNames.LinesPassingNotAllowed);
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (IsPlayer(other))
            OnEnter();
    }

    protected override void VolumeLeft(Collider own, Collider other)
    {
        if (IsPlayer(other))
            OnExit();
    }

    /// <summary>In a match others have such a volume, too.</summary>
    protected bool IsPlayer(Collider visitor) => visitor.Object.Layer == _doubleLineLayerIndex
        && GameStateRecorder.Instance is not { IsPuttingDown: true } // the sign remembers how he came
        && (GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer
            || visitor.Object.GetInParents<Vehicle>() == GameManager.Instance?.Vehicle);
}
