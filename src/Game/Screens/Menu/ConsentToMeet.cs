using PM;

namespace VirovovIror.UI;

/// <summary>Others see the player only after he has agreed to it. He is asked when he first goes to them.</summary>
public static class ConsentToMeet
{
    /// <summary>He will not be asked.</summary>
    public static bool IsGiven => ConsentManager.instance?.HasConsent(ConsentType.multiplayer) != false;

    /// <param name="go">At once, or when he agrees. Never when he wants to stay alone.</param>
    public static void Then(Action go)
    {
        if (IsGiven || ConsentManager.instance is not { } consents)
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
