namespace VirovovIror.Traffic.Signs;

/// <summary>A sign's line.</summary>
public class SignEndLineTrigger : SignTrigger
{
    protected override void OnEnter() => _sign.Alive()?.OnEndLineEnter();

    protected override void OnExit() => _sign.Alive()?.OnEndLineExit();
}
