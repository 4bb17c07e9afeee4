using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Says against whom, if that is known, and on the main button what it costs.</summary>
public sealed class ChooseStakeWindowControlExtension : ChooseStakeWindowControl
{
    public Label title = null!;
    public PlateButton go = null!;

    protected override void OnWillShow()
    {
        base.OnWillShow();
        title.TellOf(BettingManager.friendToChallenge == null ? "stakeTitle" : "standAgainst", BettingManager.friendToChallenge?.name ?? "");
        SelectionChanged();
    }

    protected override void SelectionChanged()
    {
        if (stakePanelsSelectorFrame.selectedEntry is not { } level)
            return;

        if (!level.IsUnlocked)
            go.caption!.SetText("stakeOpen");
        else if (level.isNoStakeLevel || BettingManager.paidStake == level.levelId)
            go.caption!.SetText("stakeGoFree");
        else
            go.caption!.SetText("stakeGo", TextUtils.IntFormater(level.currentStakeAmount));
    }
}

/// <summary>A card with a pile of coins. A locked one is grey and says what opens it.</summary>
public sealed class StakePanelExtension : StakePanel
{
    public CoinPile pile = null!;

    // Stand for coins where nothing is driven for.
    public SceneObject fun = null!;
    public SceneObject honour = null!;
    public SceneObject nothing = null!;
    public SceneObject prize = null!;
    public SceneObject fee = null!;
    public SceneObject open = null!;
    public SceneObject locked = null!;
    public Label requiredRank = null!;
    public Label unlockPrice = null!;

    protected override void SetStakeLevel(StakeLevel level)
    {
        base.SetStakeLevel(level);
        bool hasStake = !level.isNoStakeLevel;
        pile.Object.Active = prize.Active = fee.Active = hasStake;
        fun.Active = honour.Active = nothing.Active = !hasStake;
    }

    protected override void SetLockedStakeLevel(StakeLevel level)
    {
        Present(isOpen: false);
        requiredRank.SetText("stakeRank", $"{level.requiredLevelToUnlock}");
        unlockPrice.SetTextDirectly(TextUtils.IntFormater(level.amountToUnlock));
    }

    protected override void SetUnlockedStakeLevel(StakeLevel level) => Present(isOpen: true);

    private void Present(bool isOpen)
    {
        (open.Active, locked.Active, pile.IsGrey) = (isOpen, !isOpen, !isOpen);
        levelText!.Color = isOpen ? Palette.Text : Palette.SoftText;
        playersOnlineImage!.Color = isOpen ? Palette.Go : Palette.Off;
    }
}
