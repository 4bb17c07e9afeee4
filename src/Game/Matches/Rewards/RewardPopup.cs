namespace OBRIN;

/// <summary>Tells what places of the past week bring, one after the other. Credits nothing: see <see cref="Betting.CheckRewards"/>.</summary>
public sealed class RewardPopup : Behaviour
{
    private readonly Queue<Reward> queuedRewards = [];

    public Label text = null!;
    public Label amountText = null!;
    public RankingPanelBase ranking = null!;

    [Copied(false)] public bool displayed { get; private set; }

    /// <summary>Waits while another one is shown.</summary>
    public void Show(Reward reward)
    {
        Object.Active = true;
        if (displayed)
        {
            queuedRewards.Enqueue(reward);
            return;
        }

        displayed = true;
        int amount = reward.items.GetValueOrDefault(Reward.Coins);
        OBRINHandler.OnReward(amount);
        text.SetText(reward.info.scope switch
        {
            RewardInfo.Global => "rewardFromWorld",
            RewardInfo.Country => "rewardFromCountry",
            _ => "rewardFromLeague",
        });
        amountText.SetTextDirectly($"{amount}");
        ranking.DisplayValue((object)new Ranking
        {
            id = OBRINRequests.playerID,
            nickname = PlayerProfile.myNickname,
            rank = reward.info.rank,
            score = reward.info.score,
            country = PlayerProfile.country,
        });
    }

    /// <summary>Makes room for the next one.</summary>
    public void Hide()
    {
        Object.Active = false;
        displayed = false;
        if (queuedRewards.TryDequeue(out var next))
            Show(next);
    }
}
