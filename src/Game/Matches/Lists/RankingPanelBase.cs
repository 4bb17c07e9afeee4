using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>One row of a ranking. Finds the player's picture; the rest is up to its kinds.</summary>
public abstract class RankingPanelBase : IScrollableElement
{
    private const float turn = 720; // degrees a second

    private FrameTask? rotation;

    public PictureWidget? playerAvatar;

    /// <summary>Turns while a picture is on its way.</summary>
    public bool rotateDefaultSprite = true;

    // Pictures are not copied with templates: screens set them by path.
    public string rotatedSprite = "";
    public string defaultSprite = "";

    [Copied(false)] public Ranking? displayedRanking { get; private set; }

    /// <summary>The player's own.</summary>
    public bool isUserRanking => displayedRanking?.isUser == true;

    /// <param name="value">A <see cref="Ranking"/>.</param>
    public override void DisplayValue(object? value)
    {
        displayedRanking = value as Ranking;
        Object.Active = displayedRanking != null;
        if (displayedRanking is not { } row)
            return;

        StopRotation();
        if (playerAvatar != null)
            ShowAvatar(row);

        DisplayValue(row);
    }

    /// <summary>The one that everybody gets by his id.</summary>
    public virtual void SetDefaultPicture(string id) =>
        SetPicture(ResourcesManager.GetDefaultAvatarForPlayerID(id) ?? Assets.Load<Picture>(defaultSprite));

    /// <summary>The one that he has chosen.</summary>
    public virtual void SetPicture(Ranking ranking)
    {
        if (VanityItemsManager.AvatarOf(ranking.userData) is { } picture)
            SetPicture(picture);
    }

    public void SetPicture(Picture? picture) => playerAvatar?.Picture = picture;

    protected abstract void DisplayValue(Ranking r);

    /// <summary>Places that he has risen since the last time.</summary>
    protected virtual void ShowJump(int jump) { }

    private void ShowAvatar(Ranking row)
    {
        if (row.isUser && PlayerProfile.playerPicture is { } own)
            SetPicture(own);
        else if (row.isUser || row.pictureLink is not { } link || Betting.config.dontUseFacebookAvatars)
        {
            if (row is { isUser: false, userData.avatarId: >= 0 })
                SetPicture(row);
            else
                SetDefaultPicture(row.id);
        }
        else
        {
            SetPicture(Assets.Load<Picture>(rotatedSprite));
            if (rotateDefaultSprite)
                StartRotation();

            PicturesCache.GetPicture(link, OnPictureLoaded);
        }
    }

    private void OnPictureLoaded(Picture picture, string link)
    {
        if (this.Alive() == null || displayedRanking?.pictureLink != link)
            return;

        StopRotation();
        SetPicture(picture);
    }

    private void StartRotation()
    {
        if (rotation is not { IsDone: false } && IsWorking)
            rotation = RunTask(Rotate());
    }

    private void StopRotation()
    {
        rotation?.Stop();
        playerAvatar?.Transform.LocalAngles = Vector3.Zero;
    }

    private IEnumerator<Wait> Rotate()
    {
        while (true)
        {
            playerAvatar!.Transform.LocalAngles += new Vector3(0, 0, turn * Clock.RealDelta);
            yield return Wait.Frame;
        }
    }
}
