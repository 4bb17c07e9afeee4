using Kerbline.Engine.Developer;
using PluginAgents;

namespace Kerbline.Plugins.Outside;

/// <summary>What a friend of the game can do for it. What that pays is up to the configuration, which the tester can change.</summary>
public sealed class FriendsPanel() : DeveloperPanel("Friends")
{
    protected override void Draw(PanelTools tools)
    {
        if (tools.Button("Share"))
            SocialAgent.OpenSharePanel(default);

        if (tools.Button("Rate"))
            SocialAgent.RateThisApp();

        if (tools.Button("Like"))
            SocialAgent.LikeFacebook();

        tools.SameLine();
        tools.Text(StateOf(SocialAgent.IsFacebookLiked(), SocialAgent.IsFacebookBribeEnabled(), RemoteParamName.REWARD_FACEBOOK));
        if (tools.Button("Follow"))
            SocialAgent.FollowTwitter();

        tools.SameLine();
        tools.Text(StateOf(SocialAgent.IsTwitterFollowed(), SocialAgent.IsTwitterBribeEnabled(), RemoteParamName.REWARD_TWITTER));
    }

    private static string StateOf(bool isPaid, bool pays, RemoteParamName parameter) =>
        isPaid ? "paid" : pays ? "pays who stays there for more than 5 seconds" : $"{parameter} is not set";
}
