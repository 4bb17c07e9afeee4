using Kerbline.Content.Look;
using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Social;

namespace Kerbline.Content.Screens.Account;

/// <summary>
/// News that need no answer: they wait until the main menu stands, and slide past at its upper edge, one at a time. A trophy, or a reminder that
/// came due while the player was away.
/// </summary>
public sealed class Greeting : Behaviour
{
    /// <summary>Seconds.</summary>
    private const float time = 4;

    public SceneObject trophy = null!;
    public Label trophyName = null!;
    public SceneObject reminder = null!;
    public Label message = null!;

    private double end;

    /// <summary>Once the game has started.</summary>
    public static void Open() => TrophyCabinet.Won += id =>
    {
        if (Trophies.All.FirstOrDefault(trophy => trophy.Id == id) is { } won)
            waiting.Value.Enqueue(won);
    };

    /// <summary>The longest one.</summary>
    public static void ShowSample(Window window)
    {
        var greeting = window.Object.GetInChildren<Greeting>(inactiveToo: true)!;
        greeting.message.SetTextDirectly(Core.Locale.GetString("push9"));
        greeting.reminder.Active = true;
        greeting.end = double.MaxValue;
    }

    protected override void Frame()
    {
        bool isShown = trophy.Active || reminder.Active;
        if (isShown && Clock.RealNow < end || !isShown && Object.GetInParents<FocusableWindow>() is not { IsFocused: true })
            return;

        trophy.Active = reminder.Active = false;
        end = Clock.RealNow + time;
        if (waiting.Value.TryDequeue(out var won))
        {
            trophyName.SetText(won.Title);
            trophy.Active = true;
        }
        else if (ScheduledNotices.Take() is { } text)
        {
            message.SetTextDirectly(text);
            reminder.Active = true;
        }
    }

    private static readonly PerRun<Queue<Trophy>> waiting = new(() => []);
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
        foreach (var part in line.Object.GetAllInChildren<Widget>(inactiveToo: true))
            part.TakesPointer = false; // what lies below can be clicked

        trophy.Active = reminder.Active = false;
        line.Object.Add<Greeting>(greeting => (greeting.trophy, greeting.trophyName, greeting.reminder, greeting.message) =
            (trophy, TextOf(trophy), reminder, TextOf(reminder)));

        static Label TextOf(SceneObject notice) => notice.GetAllInChildren<Label>(inactiveToo: true)[1];
    }
}
