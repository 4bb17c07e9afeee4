namespace VirovovIror.UI;

/// <summary>While scenes are chosen for driving without a task. Can switch another object in place of its own.</summary>
public class ShowElementInFreeRoamMode : ShowElementWithConditionFullfiled
{
    /// <summary>Null: its own.</summary>
    public SceneObject? targetObject;

    public override bool IsConditionFullfiled() => Core.UI.GetWindow<MissionPackSelectWindow>() is { FreeRoamMode: true };

    protected override void SetState(bool conditionState)
    {
        targetObject ??= Object;
        targetObject.Active = conditionState == activeStateWithCondition;
    }
}
