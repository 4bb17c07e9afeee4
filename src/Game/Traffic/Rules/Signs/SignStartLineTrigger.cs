namespace VirovovIror.Traffic.Signs;

/// <summary>The way up to a sign's line, and a little beyond it.</summary>
public class SignStartLineTrigger : SignTrigger
{
    protected override void OnEnter() => _sign.Alive()?.OnStartLineEnter();

    protected override void OnExit() => _sign.Alive()?.OnStartLineExit();
}
