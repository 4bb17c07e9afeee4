using PluginAgents;

namespace VirovovIror.UI;

/// <summary>Unless there is a reward for liking the game that the player has not taken yet.</summary>
public class ShowElementWithFacebookLiked : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => !SocialAgent.IsFacebookBribeEnabled() || SocialAgent.IsFacebookLiked();

    protected override void Listen(bool on)
    {
        if (on)
        {
            ApplicationInitialization.InitializedEvent += SetState;
            SocialAgent.FacebookLiked += SetState;
        }
        else
        {
            ApplicationInitialization.InitializedEvent -= SetState;
            SocialAgent.FacebookLiked -= SetState;
        }
    }
}
