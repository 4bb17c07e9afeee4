using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>The player's own page when it is shown as such, or somebody else's.</summary>
public class PlayerProfileWindowControl : StandardWindow, IPlayerProfileWindow
{
    public PictureWidget playerImage = null!;
    public Label nameText = null!;
    public Label? experienceProgressText;
    public Label? nextLevelText;

    /// <summary>Its right end follows the experience.</summary>
    public Area? progressBar;
    public ScrollableList statisticsList = null!;
    public PictureWidget? flag;

    private bool isFilled;

    [Copied(false)] public bool isUserPlayerProfile { get; private set; } = true;

    /// <summary>Whose page it is.</summary>
    [Copied(false)] protected PlayerData? Displayed { get; private set; }

    public void Show(string nickname, int level, int league, string? country, Stats stats, Picture? picture)
    {
        (isUserPlayerProfile, isFilled) = (false, true);
        SetNameText(nickname);
        nextLevelText?.SetTextDirectly($"{level}");
        playerImage.Picture = picture;
        ShowFlag(country);
        SetStatisticsValues(stats);
        Fill();
        Show();
    }

    public void Show(Ranking ranking, Picture? sprite) => Show(ranking.GetPlayerData(), sprite ?? ranking.sprite);

    public void Show(Friend friend, Picture? sprite) => Show(
        new PlayerData(friend.id, friend.name, friend.level, friend.userData) { country = friend.country, league = friend.league }, sprite);

    public void Show(PlayerData player, Picture? sprite)
    {
        if (player.id == OBRINRequests.playerID)
        {
            Show();
            return;
        }

        Displayed = player;
        Show(player.name, (player.level ?? 0) + 1, player.league ?? 0, player.country, player.userData?.GetStats() ?? GetEmptyStats(), sprite);
    }

    public virtual void SetPicture(Picture? picture) => playerImage.Picture = picture;

    [Callable]
    public void AvatarButton() => Betting.OnAvatarChangeRequested();

    [Callable]
    public void FlagButton() => Betting.OnCountryFlagChangeRequested();

    /// <summary>For testers: the player begins anew, and the service hears it.</summary>
    [Callable]
    public void ManualExperienceBoostButton()
    {
        if (MultiplayerSettings.Enviroment != Enviroment.Test)
            return;

        LevellingManager.ResetExperience();
        Client.SetLevelRequest(LevellingManager.level);
        ShowOwn();
    }

    protected virtual void SetNameText(string text) => nameText.SetTextDirectly(text);

    protected virtual void SetProgressText(string text) => experienceProgressText?.SetTextDirectly(text);

    protected virtual void AddCustomStatisticsValues(Stats stats) { }

    protected virtual Stats GetEmptyStats() => new();

    /// <summary>What further parts of the screen show.</summary>
    protected virtual void Fill() { }

    protected override void Initialize()
    {
        base.Initialize();
        Focused += ShowChanges;
    }

    /// <summary>Also when the player comes back from a page where he has changed something.</summary>
    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (isFilled)
        {
            isFilled = false;
            return;
        }

        if (!isUserPlayerProfile && Core.UI.GetWindowsHistory().Contains(this))
            return;

        ShowOwn();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (!Core.UI.GetWindowsHistory().Contains(this))
            isUserPlayerProfile = true; // the next one to open it means himself
    }

    /// <summary>The flag, which is chosen in a window over this one.</summary>
    private void ShowChanges()
    {
        if (IsVisible && isUserPlayerProfile)
            ShowOwn();
    }

    protected void ShowOwn()
    {
        isUserPlayerProfile = true;
        Displayed = new PlayerData(OBRINRequests.playerID, PlayerProfile.myNickname, LevellingManager.level, PlayerProfile.UserData) { country = PlayerProfile.country };
        SetStatisticsValues(BettingStatistics.GetStats<Stats>() ?? GetEmptyStats());
        SetNameText(PlayerProfile.myNickname);
        SetPicture(PlayerProfile.playerPicture);
        RefreshExperienceProgress();
        ShowFlag(PlayerProfile.country);
        Fill();
    }

    private void RefreshExperienceProgress()
    {
        progressBar?.UpperAnchor = new Vector2(LevellingManager.currentLevelProgress, progressBar.UpperAnchor.Y);
        SetProgressText($"{LevellingManager.currentLevelExperienceAcquired}/{LevellingManager.nextLevelExperienceRequired}");
        nextLevelText?.SetTextDirectly($"{PlayerProfile.level}");
    }

    private void ShowFlag(string? country) => flag?.Picture = CountryFlagManager.GetCountryFlag(country);

    private void SetStatisticsValues(Stats stats)
    {
        int all = stats.wins + stats.loses + stats.draws;
        statisticsValues =
        [
            new("WinStatText", $"{stats.wins} / {all}"),
            new("WinStreakStatText", $"{stats.consecutiveWins} ({Core.Locale.GetString("BestText")}: {stats.bestConsecutiveWins})"),
            new("WinPercentStatText", stats.wins == 0 ? "0%" : $"{(int)((float)stats.wins / all * 100)}%"),
            new("TotalWinsStatText", stats.totalWinnings.ToString("N0", System.Globalization.CultureInfo.CurrentCulture)),
        ];
        AddCustomStatisticsValues(stats);
        statisticsList.SetValue([.. statisticsValues]);
    }

    /// <summary>What the list shows.</summary>
    protected List<StatisticsValue> statisticsValues = [];
}

/// <summary>One figure of a player's page, and what it means.</summary>
public class StatisticsPanel : IScrollableElement
{
    public Label labelText = null!;
    public Label valueText = null!;

    public override void DisplayValue(object? value)
    {
        Object.Active = value != null;
        if (value is not StatisticsValue line)
            return;

        labelText.SetText(line.label);
        valueText.SetTextDirectly(line.value ?? "");
    }
}
