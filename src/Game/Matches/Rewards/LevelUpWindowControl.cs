using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>A level that was reached, and what it brings. However it closes, all of it is credited; then the next one comes.</summary>
public class LevelUpWindowControl : ModalWindow, IBackButton, ILevelUpWindow
{
    private const float pause = 0.02f; // seconds until the next one

    public Label? levelLabel;
    public Label? rewardLabel;
    public Label? rewardLabelShadow;
    public PictureWidget? rewardImage;
    public SceneObject? rewardObject;
    public SceneObject? shareButton;
    public SceneObject? collectButton;
    public SceneObject? okButton;

    private Action<ButtonName>? actionOnCollectButton;
    private List<LevelUpReward> rewards = [];
    private int lvl;
    private bool buttonPressed;

    public virtual void Show(int lvl, List<LevelUpReward> rewards, Action<ButtonName>? actionOnCollectButton)
    {
        if (rewards is not [var first, ..])
        {
            Log.Error("Rewards list is empty! Nothing to show");
            return;
        }

        Show(lvl, first.amount, first.rewardID, actionOnCollectButton, first.isRewardItem);
        this.rewards = [.. rewards];
    }

    public virtual void Show(int lvl, int reward, string currency, Action<ButtonName>? actionOnCollectButton, bool isRewardItem)
    {
        (this.lvl, this.actionOnCollectButton, buttonPressed) = (lvl, actionOnCollectButton, false);
        rewards = [new LevelUpReward { rewardID = currency, amount = reward, isRewardItem = isRewardItem }];
        ShowShareButton(true);
        levelLabel?.SetTextDirectly($"{lvl + 1}");
        bool brings = reward > 0;
        rewardObject?.Active = brings;
        okButton?.Active = !brings;
        collectButton?.Active = brings;
        if (brings)
            ShowReward(reward, currency);

        Show();
    }

    public void ShowShareButton(bool show) => shareButton?.Active = show;

    [Callable]
    public virtual void CollectButton() => Close(ButtonName.Collect);

    [Callable]
    public void OKButton() => Close(ButtonName.OK);

    [Callable]
    public void BackButton()
    {
        if (!buttonPressed)
            Close(rewards is [{ amount: > 0 }, ..] ? ButtonName.Collect : ButtonName.OK);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (!Betting.config.isManualShowingLevelUpWindowEnabled)
            Core.BehaviourHost.InvokeAfterRealtime(Betting.ShowLevelUpPopup, pause);
    }

    private void ShowReward(int reward, string currency)
    {
        string text = "+" + TextUtils.IntFormater(reward);
        rewardLabel?.SetTextDirectly(text);
        rewardLabelShadow?.SetTextDirectly(text);
        if (currency == Betting.config.bettingCurrency)
            rewardImage?.Picture = ResourcesManager.currencyPicture;
        else if (currency == Betting.config.bettingSecondaryCurrency)
            rewardImage?.Picture = ResourcesManager.secondaryCurrencyPicture;
    }

    private void Close(ButtonName button)
    {
        if (buttonPressed)
            return;

        buttonPressed = true;
        BettingData.Change(() =>
        {
            LevelUpManager.RemoveCollectedLevelUp(lvl);
            foreach (var reward in rewards.Where(reward => reward.amount > 0))
            {
                if (reward.isRewardItem)
                    Core.Store.AddConsumableItems(reward.rewardID, reward.amount);
                else
                    Core.Store.AddCurrency(reward.rewardID, reward.amount);
            }
        });
        rewards = [];
        actionOnCollectButton?.Invoke(button);
        Hide();
    }
}
