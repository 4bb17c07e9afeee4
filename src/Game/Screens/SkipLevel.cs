using ExponeaImplementation;
using Velmorin.Advertisements;
using Velmorin.Events;

namespace VirovovIror;

/// <summary>
/// Opens the mission after the one that the player cannot win, for a clip or for money. Lies in the window that asks.
/// </summary>
public class SkipLevel : Behaviour
{
    private const int settleFrames = 2;

    private bool listens;

    public string menuName = WindowKeys.SkipLevel;

    /// <summary>Sold for money, and used up at once.</summary>
    public string skipLevelItemName = "";
    public string videoAdKey = "unlocklevel";

    /// <summary>Also found while its window is hidden.</summary>
    public static SkipLevel? Instance => World.Single<SkipLevel>(inactiveToo: true);

    /// <summary>There is a way without coins.</summary>
    public bool IsOffered => HasVideo || IsSold;

    public bool HasVideo => Core.Adverts.Videos.IsAvailable(videoAdKey);

    /// <summary>False: the shop has it for coins only, or there is none.</summary>
    public bool IsSold => Core.Store.GetAllItems().Any(item => item.ItemID == skipLevelItemName && item.IsInapp);

    [Callable]
    public void HandleSkipWithAd()
    {
        string place = PropertyKeys.WhereIsButton.Value;
        Core.Adverts.Videos.Show(videoAdKey, (_, result) =>
        {
            Log.InfoFormat("Skip level video '{0}'", result);
            if (result == VideoPlaybackResult.Finished)
            {
                RunTask(Unlock(isBought: false));
                ExponeaWrapper.ReportAd("finished", place, "level", 1, "video");
            }
            else
            {
                Core.UI.HideWindow(menuName);
                UnpaidClip.Tell(result);
            }
        });
    }

    [Callable]
    public void HandleSkipWithIAP()
    {
        if (Core.Store.GetItemCount(skipLevelItemName) > 0)
        {
            RunTask(WaitAndUnlock(skipLevelItemName)); // paid before, but the shop answered too late to use it
            return;
        }

        ChangeInAppHAndlersAttachment(true);
        Core.Store.TryItemPurchaseForRealMoney(skipLevelItemName, null);
    }

    /// <summary>Listens to the shop, once however often it is asked.</summary>
    public void ChangeInAppHAndlersAttachment(bool attachmentState)
    {
        if (listens == attachmentState)
            return;

        listens = attachmentState;
        if (attachmentState)
        {
            Core.Store.ItemPurchaseSuccess += HandleBought;
            Core.Store.ItemPurchaseFail += HandleRefused;
        }
        else
        {
            Core.Store?.ItemPurchaseSuccess -= HandleBought;
            Core.Store?.ItemPurchaseFail -= HandleRefused;
        }
    }

    /// <param name="iapID">What was bought; anything else than the right to skip does nothing.</param>
    public IEnumerator<Wait> WaitAndUnlock(string iapID) => Unlock(isBought: true, iapID);

    protected override void Created() => Object.Add<VideoAdWindow>(offer => offer.videoAdKey = videoAdKey);

    protected override void Destroyed() => ChangeInAppHAndlersAttachment(false);

    private void HandleBought(string itemID)
    {
        if (itemID != skipLevelItemName)
            return;

        ChangeInAppHAndlersAttachment(false);
        RunTask(WaitAndUnlock(itemID));
    }

    private void HandleRefused(string itemID) => ChangeInAppHAndlersAttachment(false);

    /// <summary>What was bought stays with the player when there is no mission to open.</summary>
    private IEnumerator<Wait> Unlock(bool isBought, string? itemID = null)
    {
        yield return Wait.For(Util.WaitForFrames(settleFrames));
        if (isBought && itemID != skipLevelItemName)
            yield break;

        Prefs.SaveTogether(() =>
        {
            if (GameManager.Instance is { } level && GameplaySettings.MissionPack.Value is { } pack
                && pack.GetNextMission(GameplaySettings.Mission.Value) != null && (!isBought || Core.Store.ConsumeItem(skipLevelItemName, 1)))
            {
                LevelScoreDataManager.Instance.UnlockLevel(
                    pack.PackName, level.Difficulty, GameplaySettings.VehicleId.Value ?? "", level.LevelIndex + 1);
            }
        });

        Core.UI.HideWindow(menuName);
    }
}
