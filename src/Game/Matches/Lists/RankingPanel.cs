using System.Collections.Immutable;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>
/// A row of one ranking alone. It says what the place brings and when, and on what the player plays. Pinned above the list it shows the player
/// himself, without all that.
/// </summary>
public class RankingPanel : IScrollableElement
{
    private const float turn = 720; // degrees a second

    /// <summary>Of places with two letters, three, and so on.</summary>
    private static readonly ImmutableArray<float> rankSizes = [46, 36, 31, 26, 22, 20];

    private FrameTask? rotation;

    public bool isTopUserRankingPanel;

    /// <summary>Behind a row whose place brings nothing.</summary>
    public SceneObject regularFrame = null!;

    /// <summary>Frame, coins and time of a row whose place brings something.</summary>
    public SceneObject reward = null!;
    public Label? rewardAmountText;
    public Label? rewardTimeText;

    /// <summary>Only the best one has it.</summary>
    public SceneObject? infoButton;
    public Label nameText = null!;
    public Label rankText = null!;
    public Label highscoreText = null!;
    public PictureWidget pictureImage = null!;
    public SceneObject? platformIconParent;
    public PictureWidget? platformImage;

    // Pictures by path; behind the last one stands the platform's name.
    public string rotatedSprite = "";
    public string defaultSprite = "";
    public string platformSprites = "";
    public bool rotateDefaultSprite = true;

    [Copied(false)] public Ranking? displayedRanking { get; private set; }

    /// <summary>The player's own row in the list.</summary>
    [Copied(false)] public bool isRegularUserRankingPanel { get; private set; }

    [Copied(false)] public bool isRewardShown { get; private set; }

    /// <param name="value">A <see cref="Ranking"/>.</param>
    public override void DisplayValue(object? value)
    {
        displayedRanking = value as Ranking;
        Object.Active = displayedRanking != null;
        if (displayedRanking is not { } row)
            return;

        isRegularUserRankingPanel = !isTopUserRankingPanel && row.isUser;
        nameText.SetTextDirectly(row.nickname);
        rankText.SetTextDirectly(row.rankText);
        rankText.Style = rankText.Style with { Size = rankSizes[Math.Clamp(row.rankText.Length - 2, 0, rankSizes.Length - 1)] };
        infoButton?.Active = row.rankText == "1";
        highscoreText.SetTextDirectly(row.scoreText ?? TextUtils.IntFormater(row.score));
        ShowPicture(row);
        isRewardShown = row.rewardAmount != 0 && !isTopUserRankingPanel;
        (reward.Active, regularFrame.Active) = (isRewardShown, !isRewardShown);
        rewardAmountText?.SetTextDirectly($"{row.rewardAmount}");
        ShowPlatform(row.playerPlatform);
    }

    /// <param name="timeToShow">Until the rewards come.</param>
    public void RefreshTime(string timeToShow)
    {
        if (isRewardShown && IsWorking)
            rewardTimeText?.SetText("rewardIn", timeToShow);
    }

    /// <summary>Opens his page.</summary>
    [Callable]
    public void StatsButton()
    {
        if (displayedRanking is { } row)
            ScreenControl.GetWindow<IPlayerProfileWindow>()?.Show(row, pictureImage.Picture);
    }

    /// <summary>How one gets there.</summary>
    [Callable]
    public void InfoButton() => ScreenControl.GetWindow<LeaderboardsInfoWindowControl>()?.Show();

    public void SetPicture(Picture? picture) => pictureImage.Picture = picture;

    private void ShowPicture(Ranking row)
    {
        StopRotation();
        if (row.pictureLink is not { } link)
        {
            SetPicture((row.isUser ? PlayerProfile.playerPicture : ResourcesManager.GetAvatar(row.id, row.userData)) ?? Assets.Load<Picture>(defaultSprite));
            return;
        }

        SetPicture(Assets.Load<Picture>(rotatedSprite));
        if (rotateDefaultSprite && IsWorking)
            rotation = RunTask(Rotate());

        PicturesCache.GetPicture(link, OnPictureLoaded);
    }

    private void ShowPlatform(PlayerPlatform platform)
    {
        var icon = platform == PlayerPlatform.Unknown || isTopUserRankingPanel ? null : Assets.Load<Picture>(platformSprites + platform);
        platformIconParent?.Active = icon != null && !isRewardShown;
        platformImage?.Picture = icon;
    }

    private void OnPictureLoaded(Picture picture, string link)
    {
        if (this.Alive() == null || displayedRanking?.pictureLink != link)
            return;

        StopRotation();
        SetPicture(picture);
    }

    private void StopRotation()
    {
        rotation?.Stop();
        pictureImage.Transform.LocalAngles = Vector3.Zero;
    }

    private IEnumerator<Wait> Rotate()
    {
        while (true)
        {
            pictureImage.Transform.LocalAngles += new Vector3(0, 0, turn * Clock.RealDelta);
            yield return Wait.Frame;
        }
    }
}
