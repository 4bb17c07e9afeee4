using System.Globalization;
using ExponeaImplementation;
using Kerbline.Contracts;
using Kerbline.Plugins.Channel;
using PluginAgents;
using Velmorin;
using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.Events;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.UI.Menu;

namespace VirovovIror.UI;

/// <summary>
/// One reward a day on a ladder of seven. Who misses a day begins anew, and so does who has taken the seventh. The service says which
/// day it is: without one there is no bonus.
/// </summary>
public class DailyBonus : ModalWindow
{
    private const int days = 7;
    private const int mostKnown = 30; // dates
    private const string eventName = "DAILY_BONUS_CLAIMED";
    private const string paramName = "FromDay";
    private const string vehicle = "vehicle";

    /// <summary>What is given when all that comes from outside is unreadable.</summary>
    private const string usualRewards = "50;75;100;150;200;250;vehicle18;300";

    private static readonly PropertyKey<DateTime> nextDailyBonusTime = new("lastDailyBonusDate", Persistence.CloudName, DateTime.MinValue);

    /// <summary>0 to 6.</summary>
    private static readonly PropertyKey<int> currentDay = new("dailyBonusDay", Persistence.CloudName, 0);
    private static readonly PropertyKey<bool> wasDay7Claimed = new("wasDay7DailyClaimed", Persistence.CloudName, false);

    private static readonly PerRun<bool> _showInRunAlready = new();

    private List<string> vehicleRewards = [];
    private DailyBonusDayEntry? currentDayEntry;
    private DateTime timeFromServer;
    private double receivedAt;
    private FrameTask? newDays;

    /// <summary>Seven.</summary>
    public DailyBonusDayEntry[] entries = [];

    /// <summary>Coins of today, beside the words of the main button.</summary>
    public Label sum = null!;

    /// <summary>A service has told the date.</summary>
    [Copied(false)]
    public bool timeRecived { get; private set; }

    /// <summary>
    /// Today's reward waits for the player. The edition for app stores has its own calendar. One that is further away than tomorrow comes from a
    /// clock that was wrong.
    /// </summary>
    public bool IsDue => timeRecived && !ChannelEdition.IsOn && GetDailyBonusTimeSpan().TotalDays is >= 0 or < -1
        && !Taken.Value.ContainsKey(GetCurrentDate().Date);

    /// <summary>The player has not seen a reward in this run yet.</summary>
    public bool IsNews => IsDue && !_showInRunAlready.Value;

    /// <summary>Ask <see cref="IsDue"/> anew.</summary>
    public event Action? DueChanged;

    /// <summary>UTC, as the service counts.</summary>
    public DateTime GetCurrentDate() => PluginManagerUtil.GetRemoteParamBool("DEBUG_GAME_MODE", false)
        ? Clock.Wall.GetLocalNow().DateTime
        : timeFromServer.AddSeconds(Clock.RealNow - receivedAt);

    /// <summary>How late the player is.</summary>
    public TimeSpan GetDailyBonusTimeSpan() => GetCurrentDate() - nextDailyBonusTime.Value;

    /// <param name="callBack">Only when a service has answered.</param>
    public IEnumerator<Wait> RequestServerTime(Action? callBack = null)
    {
        if (ServiceAddress.Current is not { } service)
            yield break; // it is asked when it is found

        var call = Web.Get(service + Hello.Path);
        yield return call;
        if (call.Error != null || Hello.Read(call.Result!.Body) is not { Now: > 0 } hello || !IsAlive)
            yield break;

        (timeFromServer, receivedAt, timeRecived) = (DateTimeOffset.FromUnixTimeSeconds(hello.Now).DateTime, Clock.RealNow, true);
        newDays?.Stop();
        newDays = Core.BehaviourHost.StartTask(TellNewDays());
        callBack?.Invoke();
    }

    /// <summary>Offers today's reward, once in a run of the program.</summary>
    /// <returns>True when it is shown.</returns>
    public bool ShowDailyBonus()
    {
        if (!IsNews)
            return false;

        OpenLadder();
        return true;
    }

    /// <summary>For a player who wants to see it: as often as he likes, until he has taken it.</summary>
    [Callable]
    public void OpenLadder()
    {
        if (!IsDue)
            return;

        bool isBroken = Math.Abs(Math.Floor(GetDailyBonusTimeSpan().TotalSeconds)) > TimeSpan.SecondsPerDay;
        if (isBroken)
            currentDay.Value = Taken.Value.GetValueOrDefault(GetCurrentDate().Date.AddDays(-1));

        if (currentDay.Value is < 0 or >= days)
            currentDay.Value = 0;

        string[] rewards = ReadRewards();
        vehicleRewards = [.. rewards.Where(IsVehicle)];
        for (int i = 0; i < days; i++)
        {
            SetReward(i < days - 1 ? rewards[i] : LastReward(rewards), entries[i]);
            if (i < currentDay.Value)
                entries[i].SetCollected();
            else if (i == currentDay.Value)
                entries[i].SetCollect();
            else
                entries[i].SetPending();
        }

        currentDayEntry = entries[currentDay.Value];
        sum.Transform.Parent!.Object.Active = currentDayEntry.isCoinsReward;
        sum.SetTextDirectly($"+{TextUtils.IntFormater(currentDayEntry.coinsReward)}");
        Show();
        _showInRunAlready.Value = true;
    }

    /// <summary>Takes today's reward.</summary>
    [Callable]
    public void GetReward()
    {
        if (!IsDue || currentDayEntry is not { } entry)
            return;

        currentDayEntry = null;
        int day = currentDay.Value + 1;
        Prefs.SaveTogether(() =>
        {
            if (day == days && IsLastVehicle)
                wasDay7Claimed.Value = true;

            currentDay.Value = day % days;
            WaitForNextDay(GetCurrentDate());
            SignInCalendar.SignToday();
            Core.Data.Save(Persistence.CloudName);
            Give(entry);
        });
        entry.SetCollected();
        Core.Plugins.Tracking.LogEvent(eventName, new Dictionary<string, string> { [paramName] = $"{day}" });
        Hide();
        EachHandler.Call(DueChanged);
    }

    /// <summary>
    /// The player has had today's reward from the calendar of the other edition. His row goes on. That calendar has his own date, which may be another
    /// one than the service's.
    /// </summary>
    public static void CountAsTaken()
    {
        WaitForNextDay(Clock.Wall.GetUtcNow().UtcDateTime);
        WaitForNextDay(Clock.Wall.GetLocalNow().DateTime);
    }

    protected override void Initialize()
    {
        base.Initialize();
        Core.BehaviourHost.ApplicationPause += HandleApplicationPause;
        ServiceAddress.Changed += AskService;
        AskService();
    }

    protected override void Destroyed()
    {
        Core.BehaviourHost?.ApplicationPause -= HandleApplicationPause;
        ServiceAddress.Changed -= AskService;
        newDays?.Stop();
        base.Destroyed();
    }

    private void AskService() => Core.BehaviourHost.StartTask(RequestServerTime());

    /// <summary>Now and at each midnight, the service's and the player's own: a menu may stand for days.</summary>
    private IEnumerator<Wait> TellNewDays()
    {
        while (true)
        {
            EachHandler.Call(DueChanged);
            var latest = new[] { GetCurrentDate().TimeOfDay, Clock.Wall.GetLocalNow().TimeOfDay }.Max();
            yield return Wait.RealSeconds((float)(TimeSpan.FromDays(1) - latest).TotalSeconds);
        }
    }

    /// <summary>Another day may have begun while it was away.</summary>
    private void HandleApplicationPause(bool paused)
    {
        if (!paused)
            Core.BehaviourHost.StartTask(RequestServerTime(MenuRow.ComeAgain));
    }

    private static void WaitForNextDay(DateTime now)
    {
        var known = new Dictionary<DateTime, int>(Taken.Value) { [now.Date] = currentDay.Value };
        Taken.Value = known.OrderBy(date => (date.Key - now).Duration()).Take(mostKnown).ToDictionary();
        var next = now.Date.AddDays(1);
        while (known.ContainsKey(next))
            next = next.AddDays(1);

        nextDailyBonusTime.Value = next;
        PropertyKeys.LastDailyBonusDateLocal.Value = Clock.Wall.GetLocalNow().DateTime.AddDays(1);
    }

    /// <summary>
    /// Dates that have brought a reward, each with the day of the ladder that follows. So a clock that was wrong for a while ends no row, and no date
    /// brings two.
    /// </summary>
    private static PropertyKey<Dictionary<DateTime, int>> Taken => new("dailyBonusTaken", Persistence.CloudName, []);

    /// <summary>With two vehicles in the list, the second cycle brings the second one.</summary>
    private bool IsLastVehicle => vehicleRewards is not [var first, var second]
        || Core.Store.IsItemPurchased(first) && !Core.Store.IsItemPurchased(second);

    private static void SetReward(string reward, DailyBonusDayEntry entry)
    {
        if (IsVehicle(reward))
            entry.SetCarReward(reward);
        else
            entry.SetCoinsReward(int.Parse(reward, CultureInfo.InvariantCulture));
    }

    private static void Give(DailyBonusDayEntry entry)
    {
        const string source = "dailyReward";
        if (entry.isCoinsReward)
        {
            Core.Store.AddCurrency(entry.coinsReward);
            ExponeaWrapper.ReportReward("coins", entry.coinsReward, source, "coins", double_coins: false);
        }
        else
        {
            Core.Store.UnlockStoreItem(entry.carReward);
            ExponeaWrapper.ReportReward("car", 1, source, entry.carReward, double_coins: false);
        }
    }

    /// <summary>The vehicle of the seventh day; once it is owned, the next one of the list, else coins.</summary>
    private static string LastReward(string[] rewards)
    {
        if (!wasDay7Claimed.Value && !IsOwned(rewards[days - 1]))
            return rewards[days - 1];

        var others = rewards.Skip(days).ToList();
        return others.Find(reward => IsVehicle(reward) && !IsOwned(reward))
            ?? others.FindLast(reward => !IsVehicle(reward))
            ?? rewards.Last(reward => !IsVehicle(reward));
    }

    private static bool IsVehicle(string reward) => reward.Contains(vehicle, StringComparison.Ordinal);

    private static bool IsOwned(string reward) => IsVehicle(reward) && Core.Store.IsItemPurchased(reward);

    /// <summary>A second list goes before the first one.</summary>
    private static string[] ReadRewards()
    {
        const string name = nameof(RemoteParamName.DAILY_BONUS_REWARDS);
        return Read(name + "2") ?? Read(name) ?? usualRewards.Split(';');
    }

    /// <summary>Null when it is missing, too short, or names what nobody can get.</summary>
    private static string[]? Read(string name)
    {
        if (PluginManagerUtil.GetRemoteParameter(name) is not { Length: > 0 } text)
            return null;

        string[] rewards = text.Split(';');
        if (rewards.Length >= days && rewards.All(IsReward) && !rewards.All(IsVehicle))
            return rewards;

        Log.WarningFormat("{0} is no list of rewards: {1}", name, text);
        return null;
    }

    private static bool IsReward(string reward) => IsVehicle(reward)
        ? Core.Store.IsItemDefined(reward)
        : int.TryParse(reward, NumberStyles.None, CultureInfo.InvariantCulture, out _);
}
