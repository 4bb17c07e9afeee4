using Kerbline.Content.Look;
using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Social;
using OBRIN;

namespace Kerbline.Content.Screens.Account;

/// <summary>
/// News that need no answer: they wait until the main menu stands, and slide past at its upper edge, one at a time. A trophy, what the past week
/// of duels brings, or a reminder that came due while the player was away.
/// </summary>
public sealed class Greeting : Behaviour
{
    /// <summary>Seconds.</summary>
    private const float time = 4;

    /// <summary>Ids of trophies that wait. Saved, since a player may leave the game on the way.</summary>
    private const string untoldKey = "TROPHIES_UNTOLD";

    public SceneObject trophy = null!;
    public Label trophyName = null!;
    public SceneObject reminder = null!;
    public Label reminderTitle = null!;
    public Label message = null!;
    public RewardPopup reward = null!;

    private double end;

    /// <summary>Once the game has started.</summary>
    public static void Open() => TrophyCabinet.Won += id => KeepUntold($"{Prefs.GetText(untoldKey)};{id}");

    /// <summary>The longest one.</summary>
    public static void ShowSample(Window window)
    {
        var greeting = window.Object.GetInChildren<Greeting>(inactiveToo: true)!;
        greeting.message.SetTextDirectly(Core.Locale.GetString("push9"));
        greeting.reminder.Active = true;
        greeting.end = double.MaxValue;
    }

    /// <summary>One of each kind of the past week.</summary>
    public static void ShowReward(Window window)
    {
        var greeting = window.Object.GetInChildren<Greeting>(inactiveToo: true)!;
        greeting.reward.Show(new Reward { info = new() { scope = RewardInfo.Global, rank = 14, score = 2345 }, items = new() { [Reward.Coins] = 50 } });
        greeting.end = double.MaxValue;
    }

    protected override void Frame()
    {
        bool isShown = trophy.Active || reminder.Active || reward.displayed;
        if (isShown && Clock.RealNow < end || !isShown && Object.GetInParents<FocusableWindow>() is not { IsFocused: true })
            return;

        trophy.Active = reminder.Active = false;
        end = Clock.RealNow + time;
        if (reward.displayed)
        {
            reward.Hide();
            if (reward.displayed)
                return; // the next one
        }

        if (TakeTrophy() is { } won)
        {
            trophyName.SetText(won.Title);
            trophy.Active = true;
        }
        else if (ScheduledNotices.Take() is { } notice)
        {
            if (notice.Title != null)
                reminderTitle.SetTextDirectly(notice.Title);

            message.SetTextDirectly(notice.Message);
            reminder.Active = true;
        }
        else
        {
            foreach (var owed in RewardManager.Rewards)
            {
                if (told.Value.Add(owed.id))
                    reward.Show(owed);
            }
        }
    }

    private static Trophy? TakeTrophy()
    {
        if (Prefs.GetText(untoldKey).Split(';', StringSplitOptions.RemoveEmptyEntries) is not [var next, .. var rest])
            return null;

        KeepUntold(string.Join(';', rest));
        return Trophies.All.FirstOrDefault(trophy => trophy.Id == next);
    }

    private static void KeepUntold(string ids)
    {
        Prefs.Set(untoldKey, ids);
        Prefs.SaveLater();
    }

    /// <summary>Rewards of which the player knows.</summary>
    private static readonly PerRun<HashSet<long>> told = new(() => []);
}

internal static class GreetingPlace
{
    public static void Greetings(this Area page)
    {
        var line = page.Held(0.5f, 1).Column(0).At(500, 28, 1000, 92); // between logo and rank
        var stack = line.Object.Get<StackLayout>()!;
        (stack.StretchesAcross, stack.Align) = (false, TextAlign.Centre);
        var trophy = line.Notice(Icons.Trophy, Palette.Go, "trophyNews", "").Object;
        var reminder = line.Notice(Icons.Bell, Palette.Info, "noticeReminder", "").Object;
        var reward = line.RewardCard();
        foreach (var part in line.Object.GetAllInChildren<Widget>(inactiveToo: true))
            part.TakesPointer = false; // what lies below can be clicked

        trophy.Active = reminder.Active = reward.Object.Active = false;
        line.Object.Add<Greeting>(greeting =>
        {
            (greeting.trophy, greeting.trophyName, greeting.reminder, greeting.reward) = (trophy, Texts(trophy)[1], reminder, reward);
            (greeting.reminderTitle, greeting.message) = (Texts(reminder)[0], Texts(reminder)[1]);
        });

        static Label[] Texts(SceneObject notice) => notice.GetAllInChildren<Label>(inactiveToo: true);
    }
}
