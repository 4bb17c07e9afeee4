using Kerbline.Engine.Drawing;
using Velmorin.UI;

namespace OBRIN;

// What windows of this mode offer each other. Nobody holds a window: ask ScreenControl.GetWindow, and go on without one.

public interface IRewardPopupWindow : IWindow
{
    /// <summary>One reward, or the sum of all.</summary>
    void Show(Reward r);

    /// <summary>World and country side by side.</summary>
    void Show(List<Reward> rewards);
}

public interface ILevelUpWindow : IWindow
{
    /// <param name="lvl">From 0.</param>
    void Show(int lvl, int reward, string currency, Action<ButtonName>? actionOnCollectButton, bool isRewardItem);

    void Show(int lvl, List<LevelUpReward> rewards, Action<ButtonName>? actionOnCollectButton);
}

/// <summary>From the search for an opponent to the pot. It is the one handler of <see cref="MatchmakingManager"/>.</summary>
public interface IDrawingOpponentWindow : IWindow
{
    /// <summary>Shows how a duel ended, not a search.</summary>
    bool isResultState { get; }

    /// <param name="isInvitationAccepted">Somebody has invited the player: no search begins.</param>
    void Show(StakeLevel selectedLevel, bool isInvitationAccepted, bool isDrawingAfterResultState);

    /// <summary>Asks a friend, who may be away.</summary>
    void Show(Friend friend, StakeLevel selectedLevel);

    void Show(EloWinner winner, int? stakeAmount, RageQuit rageQuit, object? gameResults);

    /// <summary>The player has arrived, the other one still drives. Once more when the service has heard of it.</summary>
    void ShowWaiting(Battle battle);

    /// <summary>The player looks at it while the other one still drives.</summary>
    bool IsWaitingFor(Battle battle);

    void CancelBattle();

    void StopLoading();

    void SetCustomPlayerSettings(string? playerSettings);
}

public interface IChooseMessageWindow : IWindow
{
    /// <param name="callback">Gets the kind and the number of what was chosen.</param>
    void Show(Action<DirectMessageType, string> callback);
}

public interface IAcceptInvitationWindow : IWindow
{
    void Show(string name, string category);
}

public interface IBasicLeaderboardsWindow : IWindow
{
    void Show(string category, string title, ChallengeRankingFilter filter);
}

public interface IChooseStakeWindow : IWindow
{
    /// <param name="isFree">A clip has paid the stake.</param>
    void StakePanelTapped(StakeLevel level, bool isFree);
}

public interface IPersonalizationWindow : IWindow
{
    void IntroduceItem(VanityItem item);
}

public interface IPlayerProfileWindow : IWindow
{
    /// <summary>Of the player himself, who has just changed it.</summary>
    void SetPicture(Picture? picture);

    /// <summary>Somebody from a ranking.</summary>
    void Show(Ranking ranking, Picture? sprite);

    void Show(Friend friend, Picture? sprite);
}

public interface IChallengeFriendsWindow : IWindow;

public interface IChooseFlagWindow : IWindow;

public interface IDailySpinWindow : IWindow;

public interface IGiftsWindow : IWindow;

public interface ILeaderboardsWindow : IWindow;

public enum ButtonName
{
    Collect = 0,
    CollectAndShare = 1,
    OK = 2,
}
