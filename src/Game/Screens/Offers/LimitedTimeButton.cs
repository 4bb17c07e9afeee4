using PluginAgents;
using Velmorin;
using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.Effects;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Experience;

namespace VirovovIror.UI;

/// <summary>
/// An offer that runs once, with a countdown on its button in the menu. Nothing opens by itself: the player presses it or leaves it.
/// It ends with its time, with a purchase, or when he has the things already.
/// </summary>
public class LimitedTimeButton : Behaviour
{
    /// <summary>When the first offer button came to life.</summary>
    protected const string InstalationTimeKey = "APPInstalationTime";

    private SmartProperty<DateTime>? endOfferTime;
    private SmartProperty<bool> offerStarted = null!;
    private SmartProperty<bool> offerEnded = null!;
    private long shownSeconds = long.MinValue;

    public string endTimePropertyKey = "";
    public string offerStartedPropertyKey = "";
    public string offerEndedPropertyKey = "";

    /// <summary>Reported when the player opens the offer.</summary>
    public string buttonPressEventName = "";

    /// <summary>Hours that the offer runs.</summary>
    public RemoteParamName timeConfigKey;

    /// <summary>Only there while the offer runs. Not the object of this component.</summary>
    public SceneObject button = null!;
    public Label timeLabel = null!;

    /// <summary>Brings the button in when the offer starts.</summary>
    public Effect showEffect = null!;

    /// <summary>The window of the offer.</summary>
    [KeyOf(KeyKind.Window)]
    public string windowToHide = "";

    /// <summary>Store items; buying one of them ends the offer.</summary>
    public List<string> storeKeys = [];

    /// <summary>It was there, and will not come again by itself.</summary>
    public bool HasEnded => offerEnded.Value;

    /// <summary>Its button should be seen.</summary>
    public bool IsActive => endOfferTime != null && Now < endOfferTime.Value && offerStarted.Value && !offerEnded.Value && IsValid();

    /// <summary>The store items that are on offer while it is active.</summary>
    public virtual IReadOnlyList<string> Offered => storeKeys;

    /// <summary>By the calendar of the world, so that a journey ends no offer.</summary>
    protected static DateTime Now => Clock.Wall.GetUtcNow().DateTime;

    protected SmartProperty<DateTime> instalationTime { get; private set; } = null!;

    protected SmartProperty<DateTime> EndOfferTime => endOfferTime!;

    protected SmartProperty<bool> OfferStarted => offerStarted;

    protected SmartProperty<bool> OfferEnded => offerEnded;

    /// <summary>Finds what is saved about the offer. May be called again.</summary>
    public virtual void Init()
    {
        instalationTime = Core.Data.GetProperty(InstalationTimeKey, Now, Persistence.CloudName);
        endOfferTime = Core.Data.GetProperty(endTimePropertyKey, Now, Persistence.CloudName);
        offerStarted = Core.Data.GetProperty(offerStartedPropertyKey, false, Persistence.CloudName);
        offerEnded = Core.Data.GetProperty(offerEndedPropertyKey, false, Persistence.CloudName);
        ForgetWrongClock();
    }

    /// <summary>Does nothing while the offer runs, or when it was there before.</summary>
    public virtual void StartOffer()
    {
        if (offerStarted.Value)
            return;

        if (!IsValid())
        {
            EndOffer();
            return;
        }

        offerStarted.Value = true;
        EndOfferTime.Value = Now.AddHours(PluginManagerUtil.GetRemoteParameterInt(timeConfigKey, 1));
        showEffect.ResetEffect();
        button.Active = true;
        showEffect.Play();
    }

    /// <summary>The player has none of the things yet.</summary>
    public virtual bool IsValid() => storeKeys.TrueForAll(IsWorthOffering);

    [Callable]
    public virtual void OpenOfferWindow()
    {
        OfferReport.Send("view", OfferReport.Welcome, "welcomeOffer1;welcomeOffer2");
        Core.Plugins.Tracking.LogEvent(buttonPressEventName);
        Core.UI.ShowWindow(windowToHide);
    }

    /// <summary>The planned end stays as it was: the pause before the next offer counts from there.</summary>
    public void EndOffer()
    {
        offerStarted.Value = offerEnded.Value = true;
        button.Active = false;
    }

    /// <summary>Whatever comes with the item is still missing.</summary>
    protected static bool IsWorthOffering(string item) =>
        Core.Store.GetStoreItem(item)?.DependentItemIDs.Exists(Core.Store.IsItemPurchased) != true;

    protected override void Created()
    {
        Init();
        if (offerStarted.Value && (Now > EndOfferTime.Value || !IsValid()))
            EndOffer();

        button.Active = IsActive;
        if (button.Active)
            showEffect.Skip();

        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    protected override void Destroyed() => Core.Store?.ItemPurchaseSuccess -= HandlePurchase;

    protected override void Frame()
    {
        if (!button.ActiveInScene || !offerStarted.Value || offerEnded.Value)
            return;

        long seconds = (long)Math.Floor((EndOfferTime.Value - Now).TotalSeconds);
        if (seconds == shownSeconds)
            return;

        shownSeconds = seconds;
        if (seconds < 0 || !IsValid())
            EndOffer();
        else
            timeLabel.SetTextDirectly($"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}");
    }

    /// <summary>What lies so far ahead was noted with a wrong date: it would run for years, and keep the next offer away as long.</summary>
    private void ForgetWrongClock()
    {
        const int daysAhead = 31;
        var latest = Now.AddDays(daysAhead);
        if (instalationTime.Value > latest)
            instalationTime.Value = Now;

        if (EndOfferTime.Value > latest.AddHours(PluginManagerUtil.GetRemoteParameterInt(timeConfigKey, 1)))
            EndOfferTime.Value = Now;
    }

    private void HandlePurchase(string item)
    {
        if (!storeKeys.Contains(item))
            return;

        EndOffer();
        Core.GetModule<ExperienceModule>()?.UpdateExpDisplayValues();
        Core.UI.HideWindow(windowToHide);
    }
}
