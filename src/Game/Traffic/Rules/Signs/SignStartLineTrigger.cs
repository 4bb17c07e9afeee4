using GameStateRecording;
using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic.Signs;

/// <summary>The way up to a sign's line, and a little beyond it.</summary>
public class SignStartLineTrigger : SignTrigger
{
    protected override void OnEnter() => _sign.Alive()?.OnStartLineEnter();

    protected override void OnExit() => _sign.Alive()?.OnStartLineExit();

    /// <summary>A rewind may put him down so near that he is inside before anybody looks again.</summary>
    protected override void VolumeStayed(Collider own, Collider other)
    {
        if (GameStateRecorder.Instance is { IsUnsettled: true } && _sign.Alive() is { state: SignState.PlayerOutsideZone } && IsPlayer(other))
            OnEnter();
    }
}
