using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Shows both cars and the time that is left.</summary>
public sealed class AcceptInvitationWindowControlExtension : AcceptInvitationWindowControl
{
    public PictureWidget myCar = null!;
    public PictureWidget theirCar = null!;
    public Portrait face = null!;
    public Label question = null!;
    public SceneObject coin = null!;
    public Label stake = null!;
    public CountRing ring = null!;
    public PlateButton no = null!;
    public PlateButton yes = null!;

    protected override void ShowInvitation(string name, StakeLevel level)
    {
        firstControl = level.isNoStakeLevel ? yes : no; // it comes by itself, while the player may be pressing Enter for something else
        var invitation = Matchmaking.Instance?.currentInvitation?.data;
        string id = invitation?.opponentId ?? "";
        var data = FriendList.All.FirstOrDefault(friend => friend.id == id)?.userData ?? invitation?.opponentData?.userData;
        myCar.Picture = VehiclePictures.OfOwn(PlayerCar.Own, VehicleSide.Front);
        theirCar.Picture = VehiclePictures.Of(PlayerCar.Of(id, data), VehicleSide.FrontLeft);
        face.Picture = ResourcesManager.GetAvatar(id, data);
        question.TellOf("friendsChallenge", name);
        coin.Active = !level.isNoStakeLevel;
        string road = Core.Locale.GetString(level.levelName);
        if (level.isNoStakeLevel)
            stake.SetText("empty", road);
        else
            stake.SetText("friendsStake", TextUtils.IntFormater(level.currentStakeAmount), road);

        (ring.Of, ring.SecondsLeft) = (Patience, Patience);
    }

    protected override void Frame()
    {
        base.Frame();
        ring.SecondsLeft = MathF.Ceiling(SecondsLeft);
    }
}

/// <summary>Begins with the present flag.</summary>
public sealed class ChooseFlagWindowControlExtension : ChooseFlagWindowControl
{
    public PlateButton[] cards = [];
    public PlateWidget chosen = null!;

    protected override void OnWillShow()
    {
        var card = Array.Find(cards, card => card.Name == PlayerProfile.country);
        chosen.Object.Active = card != null;
        if (card != null)
            chosen.Transform.SetParent(card.Transform, keepWorldPlace: false);

        firstControl = card ?? cards[0];
        base.OnWillShow();
    }
}

public sealed class ChooseMessageWindowControlExtension : ChooseMessageWindowControl;

public sealed class ItemLockedPopupControlExtension : ItemLockedPopupControl;

/// <summary>Its tabs are fields side by side.</summary>
public sealed class LeaderboardsInfoWindowControlExtension : LeaderboardsInfoWindowControl
{
    public ChoiceGroup choice = null!;

    public override void SelectTab(int index) => choice.choices[index].isOn = true;

    public override void DeselectTab(int index) { }

    protected override void Initialize()
    {
        base.Initialize();
        Action[] pages = [ShowInfoTab, ShowRulesTab];
        choice.WhenChosen(page => pages[page]());
    }
}

/// <summary>The player's own league is blue. Leagues follow from places, not from levels.</summary>
public sealed class LeaderboardsInfoPanelExtension : LeaderboardsInfoPanel
{
    public SceneObject mine = null!;
    public LeagueSign sign = null!;

    public override void SetValues(League league)
    {
        leagueName.SetText(league.leagueName);
        reward.SetTextDirectly(TextUtils.IntFormater(league.reward));
        sign.League = league.index;
        mine.Active = PlayerProfile.league == league.index;
        levelsThreshold.SetText("leagueFirst");
    }
}

public sealed class LoadingWindowControlExtension : LoadingWindowControl;
