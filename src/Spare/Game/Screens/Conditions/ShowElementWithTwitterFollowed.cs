using PluginAgents;

namespace VirovovIror.UI;

/// <summary>Unless there is a reward for following the game that the player has not taken yet.</summary>
public class ShowElementWithTwitterFollowed : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => !SocialAgent.IsTwitterBribeEnabled() || SocialAgent.IsTwitterFollowed();

    protected override void Listen(bool on)
    {
        if (on)
        {
            Core.Plugins.Initialized += SetState;
            SocialAgent.TwitterFollowed += SetState;
        }
        else
        {
            Core.Plugins?.Initialized -= SetState;
            SocialAgent.TwitterFollowed -= SetState;
        }
    }
}
