using PM;

namespace VirovovIror.UI;

/// <summary>Others see the player only after he has agreed to it. He is asked when he first goes to them.</summary>
public static class ConsentToMeet
{
    /// <param name="go">At once, or when he agrees. Never when he wants to stay alone.</param>
    public static void Then(Action go)
    {
        if (ConsentManager.instance is not { } consents || consents.HasConsent(ConsentType.multiplayer))
        {
            go();
            return;
        }

        consents.ConsentForMultiplayerEvent += Hear;
        consents.ShowConsent(ConsentType.multiplayer);

        void Hear(bool isGiven)
        {
            consents.ConsentForMultiplayerEvent -= Hear;
            if (isGiven)
                go();
        }
    }
}
