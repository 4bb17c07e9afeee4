namespace VirovovIror.UI;

/// <summary>A switch that shows another object in each of its states.</summary>
public class EnablingStateControll : StateControll
{
    /// <summary>By state.</summary>
    public SceneObject[] states = [];

    public override void OnStateChange()
    {
        for (int i = 0; i < states.Length; i++)
            states[i].Active = i == State;

        base.OnStateChange();
    }
}
