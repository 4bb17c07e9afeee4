namespace Velmorin.States;

/// <summary>Before the first configured state, and after the last one.</summary>
public sealed class CoreInitState : State
{
    public CoreInitState() => Key = "CoreInit";

    public override void ProcessBackRequest() { }
}

/// <summary>For programs without configured states.</summary>
public sealed class CoreIdleState : State
{
    public CoreIdleState() => Key = "CoreIdle";
}

/// <summary>Holds the place while one state goes and the next one comes; the back key does nothing then.</summary>
public sealed class CoreTransitionState : State
{
    public CoreTransitionState() => Key = "CoreTransition";

    public override void ProcessBackRequest() { }
}
