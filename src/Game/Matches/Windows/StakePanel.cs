using Kerbline.Engine.Interface;
using Velmorin.Advertisements;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror.UI;

namespace OBRIN;

/// <summary>One stake to choose from: what one puts in, what the winner gets, and what opens it.</summary>
public class StakePanel : IScrollableElement
{
    public PictureWidget? panelImage;
    public Widget? playersOnlineImage;
    public Label? prizeText;
    public Label? feeText;
    public Label? playersOnlineText;
    public Label? levelText;
    public SceneObject? videoAdButton;

    [Copied(false)] public StakeLevel? displayedStakeLevel { get; private set; }

    private static ChooseStakeWindowControl? Window => ScreenControl.GetWindow<ChooseStakeWindowControl>();

    public override void DisplayValue(object? value)
    {
        displayedStakeLevel = value as StakeLevel;
        Object.Active = displayedStakeLevel != null;
        if (displayedStakeLevel is not { } level)
            return;

        panelImage?.Picture = level.levelSprite;
        SetStakeLevel(level);
        if (level.IsUnlocked)
            SetUnlockedStakeLevel(level);
        else
            SetLockedStakeLevel(level);
    }

    public void RefreshElement() => DisplayValue(displayedStakeLevel);

    /// <summary>The first press chooses it, the next one begins the duel. Keys and pointers choose it before they press.</summary>
    [Callable]
    public void PlayButton()
    {
        if (displayedStakeLevel is not { } level || Window is not { } window)
            return;

        if (window.stakePanelsSelectorFrame.selectedEntry != level)
            window.stakePanelsSelectorFrame.CenterAt(this, animated: true);
        else if (level.IsUnlocked)
            window.StakePanelTapped(level, isFree: false);
        else
            UnlockStakeButton();
    }

    /// <summary>A clip pays for this duel.</summary>
    [Callable]
    public void VideoAdButton()
    {
        if (Betting.config.stakePanelVideoAdKey is { Length: > 0 } key)
            Core.Adverts.Videos.Show(key, VideoAdWatched);
    }

    /// <summary>Opens it before the player has reached its rank. Costs coins, so it asks once.</summary>
    [Callable]
    public void UnlockStakeButton()
    {
        if (displayedStakeLevel is not { amountToUnlock: > 0 } level)
            return;

        long owned = Core.Store.GetCurrencyCount(level.currencyID);
        if (owned < level.amountToUnlock)
        {
            AskForShop();
            return;
        }

        var question = new MessageDialogContent
        {
            title = level.levelName,
            text = "stakeOpenText",
            textParams =
            [
                TextUtils.IntFormater(level.amountToUnlock), TextUtils.IntFormater(owned - level.amountToUnlock), TextUtils.IntFormater(level.currentStakeAmount),
            ],
            buttons = ["back", "payYes"],
        };
        question.OnValidate();
        Core.UI.DefinedWindows.MessageDialog.Show(question, answer =>
        {
            if (answer == 1)
                Unlock(level);
        });
    }

    /// <summary>The player has too few coins for something.</summary>
    internal static void AskForShop()
    {
        if (!Betting.config.shouldShowMessageBoxBeforeOpeningShop)
            Betting.OnShopRequested();
        else
            Core.UI.DefinedWindows.MessageDialog.Show("oopsieMessage", "notEnoughCoins", ["okText"], static _ => Betting.OnShopRequested());
    }

    protected virtual void SetStakeLevel(StakeLevel level)
    {
        prizeText?.SetTextDirectly(TextUtils.IntFormater(2 * level.currentStakeAmount));
        feeText?.SetTextDirectly(TextUtils.IntFormater(level.currentStakeAmount));
        if (level.levelName != "")
            levelText?.SetText(level.levelName);

        videoAdButton?.Active = level.isAvailableByVideoAd;
        playersOnlineText?.SetTextDirectly(TextUtils.IntFormater(MultiplayerState.GetPlayersCount(level.levelId)));
    }

    protected virtual void SetLockedStakeLevel(StakeLevel level) { }

    protected virtual void SetUnlockedStakeLevel(StakeLevel level) { }

    private void Unlock(StakeLevel level)
    {
        BettingData.Change(() => level.IsUnlocked = Core.Store.TryReduceCurrency(level.currencyID, level.amountToUnlock));
        RefreshElement();
        Window?.SelectionChanged();
    }

    private void VideoAdWatched(string videoKey, VideoPlaybackResult result)
    {
        UnpaidClip.Tell(result);
        if (result == VideoPlaybackResult.Finished && videoKey == Betting.config.stakePanelVideoAdKey && displayedStakeLevel is { } level)
            Window?.StakePanelTapped(level, isFree: true);
    }
}
