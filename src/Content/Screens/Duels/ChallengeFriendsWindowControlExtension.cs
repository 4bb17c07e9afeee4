using Kerbline.Content.Duels;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>The buttons below mean the friend who had the focus last.</summary>
public sealed class ChallengeFriendsWindowControlExtension : ChallengeFriendsWindowControl
{
    /// <summary>Somebody waits for an answer.</summary>
    public SceneObject waiting = null!;
    public Portrait challengerFace = null!;
    public Label challengerText = null!;
    public Label challengerStake = null!;
    public PlateButton accept = null!;
    public SceneObject nobody = null!;
    public PictureWidget frame = null!;
    public NumberPlate plate = null!;

    /// <summary>What it is good for, or what is missing: the game's own service knows nobody else.</summary>
    public Label plateText = null!;
    public PlateButton gift = null!;
    public PlateButton profile = null!;
    public PlateButton challenge = null!;

    /// <summary>Below the field; without friends the main button does the same.</summary>
    public PlateButton add = null!;

    private Friend? chosen;

    [Callable]
    public void ChallengeChosen()
    {
        if (chosen != null)
            Challenge(chosen);
        else
            AddFriend();
    }

    [Callable]
    public void SendGift()
    {
        if (chosen == null)
            return;

        GiftManager.Send(GiftType.Standard, chosen.id);
        gift.ShowGift(chosen.id);
    }

    [Callable]
    public void OpenPage()
    {
        if (chosen != null)
            ScreenControl.GetWindow<IPlayerProfileWindow>()?.Show(chosen, ResourcesManager.GetAvatar(chosen.id, chosen.userData));
    }

    protected override void Initialize()
    {
        base.Initialize();
        plateField.ValueChanged += plate =>
        {
            if (plate != "")
                AddFriend();
        };
    }

    protected override void OnWillShow()
    {
        plate.Code = PlayerProfile.plate.Replace(" ", "", StringComparison.Ordinal);
        plateText.SetText(ServiceAddress.IsOwn ? "togetherRoomNone" : "friendsPlateText");
        frame.Picture = VanityItemsManager.GetCurrentlySavedOrDefaultVanityItem(DuelTables.Frames)?.itemSprite;
        plateProblem.SetText("empty", "");
        firstControl = FriendList.Challenger != null ? accept : challenge; // somebody waits for an answer
        base.OnWillShow();
    }

    protected override void Frame()
    {
        base.Frame();
        if (InterfaceInput.Current?.Focused.Alive()?.GetInParents<FriendRow>()?.shown is { } friend && friend != chosen)
            Choose(friend);
    }

    protected override void Refresh()
    {
        if (this.Alive() == null)
            return;

        base.Refresh();
        Choose(Friends.FirstOrDefault(friend => friend.id == chosen?.id) ?? Friends.FirstOrDefault());
        nobody.Active = chosen == null;
        friendsList.Object.Active = chosen != null;
        ShowChallenger(FriendList.Challenger);
    }

    private void Choose(Friend? friend)
    {
        chosen = friend;
        gift.Object.Active = profile.Object.Active = friend != null;
        if (friend != null)
            gift.ShowGift(friend.id);

        add.Object.Active = friend != null;
        challenge.caption!.SetText(friend == null ? "friendsAdd" : "profileChallenge");
        challenge.icon!.Icon = friend == null ? Icons.Nearer : Icons.Duel;
    }

    private void ShowChallenger(Friend? friend)
    {
        waiting.Active = friend != null;
        FriendsScreen.PlaceList(friendsList, isBelowChallenge: friend != null);
        if (friend == null)
            return;

        challengerFace.Picture = ResourcesManager.GetAvatar(friend.id, friend.userData);
        challengerText.TellOf("friendsChallenge", friend.name);
        string[] parts = friend.challenge!.Split("__");
        if (Betting.config.stakeLevels.Find(level => parts.Contains(level.levelId)) is not { } stake)
            challengerStake.SetText("empty", "");
        else if (stake.isNoStakeLevel)
            challengerStake.SetText(stake.levelName);
        else
            challengerStake.SetText("friendsStake", TextUtils.IntFormater(stake.currentStakeAmount), Core.Locale.GetString(stake.levelName));
    }
}
