namespace VirovovIror.UI;

/// <summary>
/// Shows or hides its object by a condition. It looks when the object is created and whenever it is switched on, and its kinds listen for
/// what may change the answer, also while hidden. One that has hidden itself comes back only by that.
/// </summary>
public abstract class ShowElementWithConditionFullfiled : Behaviour
{
    /// <summary>What the object is while the condition holds.</summary>
    public bool activeStateWithCondition = true;

    public abstract bool IsConditionFullfiled();

    public virtual void SetState() => SetState(IsConditionFullfiled());

    protected virtual void SetState(bool conditionState) => Object.Active = conditionState == activeStateWithCondition;

    /// <summary>Hooks on to what may change the answer, and at the end off again. Services may be gone by then.</summary>
    protected virtual void Listen(bool on) { }

    protected override void Created()
    {
        Listen(true);
        SetState();
    }

    protected override void Switched(bool on)
    {
        if (on)
            SetState();
    }

    protected override void Destroyed() => Listen(false);
}
