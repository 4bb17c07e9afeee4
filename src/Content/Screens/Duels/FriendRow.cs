using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using OBRIN;

namespace Kerbline.Content.Screens.Duels;

/// <summary>What a friend does now, and how the duels with him went. A press challenges him.</summary>
public sealed class FriendRow : IScrollableElement
{
    public Portrait face = null!;
    public Label friendName = null!;
    public Flag flag = null!;
    public Label remark = null!;
    public PlateWidget state = null!;
    public RankShield rank = null!;
    public Label score = null!;

    [Copied(false)] public Friend? shown { get; private set; }

    public override void DisplayValue(object? value)
    {
        shown = value as Friend;
        Object.Active = shown != null;
        if (shown is not { } friend)
            return;

        face.Picture = ResourcesManager.GetAvatar(friend.id, friend.userData);
        friendName.SetTextDirectly(friend.name);
        (flag.Country, flag.Object.Active) = (friend.country ?? "", !string.IsNullOrEmpty(friend.country));
        rank.Rank = (friend.level ?? 0) + 1;
        string between = DuelHistory.Score(friend.id);
        score.SetTextDirectly(between == "" ? "–" : between);
        var (text, color) = friend.status switch
        {
            UserStatus.Active or UserStatus.Waiting => ("friendsFree", Palette.Go),
            UserStatus.Offline => ("friendsAway", Color.Clear),
            UserStatus.Busy => ("friendsWaits", Palette.Info),
            _ => ("friendsDrives", Palette.Main),
        };
        remark.SetText(text);
        state.Style = new PlateStyle(color) { Radius = 9, Edge = color.A == 0 ? Palette.Off : Color.Clear, EdgeWidth = 3 };
    }

    [Callable]
    public void Challenge()
    {
        if (shown != null)
            ChallengeFriendsWindowControl.Challenge(shown);
    }
}
