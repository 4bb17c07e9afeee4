using PluginAgents;
using Velmorin;
using Velmorin.Data.Preferences;
using VirovovIror.Cohort;

namespace VirovovIror.UI;

/// <summary>
/// An offer that comes back: some days after the installation, then again and again after a pause, each time with the next thing.
/// Which things there are depends on what the player has paid so far.
/// </summary>
public class SpecialOfferTimeButton : LimitedTimeButton
{
    private const int usualStartDays = 3;
    private const int usualPauseDays = 7;

    private SmartProperty<int> currentOffer = null!;
    private SmartProperty<int> currentCohort = null!;
    private SmartProperty<int> displayedOffers = null!;
    private SmartProperty<int> currentOfferIndex = null!;

    /// <summary>Days from the installation to the first offer.</summary>
    public RemoteParamName startTimeParam;

    /// <summary>Days from the planned end of an offer to the next one.</summary>
    public RemoteParamName timeOffsetParam;

    /// <summary>Numbers of offers in their order; without it they follow each other as they stand.</summary>
    public RemoteParamName orderParam;
    public string currentOfferProprertyKey = "";
    public string currentCohortProprertyKey = "";
    public string displayedOffesProprertyKey = "";
    public string currentOfferIndexProprertyKey = "";

    /// <summary>For each cohort; <see cref="LimitedTimeButton.storeKeys"/> holds them one cohort after the other.</summary>
    public int offerCount = 3;

    public override IReadOnlyList<string> Offered => [GetCurrentOffer()];

    private int Place => currentOffer.Value + currentCohort.Value * offerCount;

    private static int[]? ReadOrder(RemoteParamName name) => PluginManagerUtil.GetRemoteParamIntArray(name) is { Length: > 0 } order ? order : null;

    /// <summary>The store item that is offered now.</summary>
    public string GetCurrentOffer() => storeKeys[Place];

    public void GetNextOffer(int[]? order)
    {
        currentOfferIndex.Value++;
        int next = currentOfferIndex.Value;
        currentOffer.Value = Within(order is { Length: > 0 } ? order[next % order.Length] : next);
    }

    public override void Init()
    {
        base.Init();
        currentOffer = Core.Data.GetProperty(currentOfferProprertyKey, 0, Persistence.CloudName);
        currentCohort = Core.Data.GetProperty(currentCohortProprertyKey, 0, Persistence.CloudName);
        displayedOffers = Core.Data.GetProperty(displayedOffesProprertyKey, 0, Persistence.CloudName);
        currentOfferIndex = Core.Data.GetProperty(currentOfferIndexProprertyKey, 0, Persistence.CloudName);
    }

    public override void StartOffer()
    {
        if (Now < instalationTime.Value.AddDays(PluginManagerUtil.GetRemoteParameterInt(startTimeParam, usualStartDays)))
            return;

        currentCohort.Value = Math.Max((int)(Core.GetModule<CohortController>()?.CurrentCohortType ?? 0), 0);
        int[]? order = ReadOrder(orderParam);
        if (OfferStarted.Value)
        {
            int pause = PluginManagerUtil.GetRemoteParameterInt(timeOffsetParam, usualPauseDays);
            if (!OfferEnded.Value || EndOfferTime.Value.AddDays(pause) >= Now)
                return;

            OfferEnded.Value = OfferStarted.Value = false;
            GetNextOffer(order);
            FindValidOffer(order, offerCount - 1);
        }
        else
        {
            currentOfferIndex.Value = order != null ? 0 : Chance.Game.Range(0, offerCount);
            currentOffer.Value = Within(order?[0] ?? currentOfferIndex.Value);
            FindValidOffer(order, offerCount);
        }

        if (!IsValid())
            return;

        displayedOffers.Value++;
        base.StartOffer();
    }

    public override bool IsValid() => IsWorthOffering(GetCurrentOffer());

    public override void OpenOfferWindow()
    {
        string item = GetCurrentOffer();
        Core.Plugins.Tracking.LogEvent(buttonPressEventName, new Dictionary<string, string>
        {
            ["DisplayedOffers"] = $"{displayedOffers.Value}",
            ["SpecialOfferType"] = item
        });
        Core.UI.GetWindow<SpecialOfferWindow>(windowToHide)?.OpenSpecialOffer(item, Place);
    }

    private void FindValidOffer(int[]? order, int tries)
    {
        for (int i = 0; i < tries && !IsValid(); i++)
            GetNextOffer(order);
    }

    /// <summary>A number from outside may be any.</summary>
    private int Within(int number) => (number % offerCount + offerCount) % offerCount;
}
