using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>What past weeks brought. Only <see cref="CollectButton"/> credits it: it waits until then.</summary>
public class RewardPopupWindowControl : ModalWindow, IRewardPopupWindow
{
    public Label? rewardLabel;
    public Label? rewardSecondaryLabel;
    public Label? placeLabel;
    public PictureWidget? rewardImage;
    public PictureWidget? rewardSecondaryImage;
    public SceneObject? rewardObject;
    public SceneObject? rewardSecondaryObject;

    /// <summary>Coins that are shown.</summary>
    [Copied(false)] public int reward { get; private set; }

    [Copied(false)] public int rewardSecondary { get; private set; }

    /// <summary>Set anew for each showing.</summary>
    public Action? actionOnCollectButton { get; set; }

    public virtual void Show(Reward r)
    {
        Show();
        (reward, rewardSecondary) = (AmountOf(r, Reward.Coins), AmountOf(r, Reward.SecondaryCoins));
        placeLabel?.SetText("LabelPlace", $"{r.info.rank}");
        Write(reward, rewardLabel, rewardObject, rewardImage, ResourcesManager.currencyPicture);
        Write(rewardSecondary, rewardSecondaryLabel, rewardSecondaryObject, rewardSecondaryImage, ResourcesManager.secondaryCurrencyPicture);
    }

    public virtual void Show(List<Reward> rewards)
    {
        reward = rewards.Sum(one => AmountOf(one, Reward.Coins));
        rewardSecondary = rewards.Sum(one => AmountOf(one, Reward.SecondaryCoins));
        Show();
    }

    [Callable]
    public virtual void CollectButton()
    {
        Betting.TakeRewards();
        actionOnCollectButton?.Invoke();
        Hide();
    }

    protected static int AmountOf(Reward reward, string item) => reward.items.GetValueOrDefault(item);

    private static void Write(int amount, Label? label, SceneObject? whole, PictureWidget? image, Kerbline.Engine.Drawing.Picture? picture)
    {
        whole?.Active = amount > 0;
        if (amount <= 0)
            return;

        label?.SetTextDirectly("+" + TextUtils.IntFormater(amount));
        image?.Picture = picture;
    }
}
