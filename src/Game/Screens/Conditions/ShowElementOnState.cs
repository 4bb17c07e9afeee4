using Velmorin.States;

namespace VirovovIror.UI;

/// <summary>In one state of the game.</summary>
public class ShowElementOnState : ShowElementWithConditionFullfiled
{
    public string stateKey = "";

    public override bool IsConditionFullfiled() => Core.States.Active?.Key == stateKey;

    protected override void Listen(bool on)
    {
        if (on)
            Core.States.ActiveStateChanged += HandleState;
        else
            Core.States?.ActiveStateChanged -= HandleState;
    }

    private void HandleState(IState? previous, IState? active) => SetState();
}
