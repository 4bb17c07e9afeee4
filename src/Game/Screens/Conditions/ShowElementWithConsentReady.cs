using PM;

namespace VirovovIror.UI;

/// <summary>Shows another object where the player's country asks for a choice about his data and the choice is ready to be made.</summary>
public class ShowElementWithConsentReady : Behaviour
{
    public SceneObject? steeredObject;

    protected override void Switched(bool on)
    {
        if (on)
            steeredObject?.Active = ConsentManager.instance is { ConsentsReady: true } manager && manager.IsUE();
    }
}
