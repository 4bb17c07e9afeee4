using Kerbline.Content.Adverts;
using Kerbline.Content.Measures.Routes;
using Kerbline.Plugins.Outside;
using PM;
using VideoAdBehaviours;
using VirovovIror.Advertisement;
using VirovovIror.UI;

namespace Kerbline.Content.Measures.Adverts;

/// <summary>Adverts of all kinds at random moments while a mission is driven again and again. None may leave the player without his car.</summary>
public sealed class AdvertStorm : Behaviour
{
    private const string mission = "DrivingLicense/level01";
    private const float longestWait = 30; // seconds that one may take

    private static readonly TrialEnd[] ends = Enum.GetValues<TrialEnd>();

    private readonly Chance chance = new(23);
    private int wanted;
    private float pause = 1;
    private double asked;
    private bool isWaiting;

    /// <summary>Answered ones.</summary>
    public int Count { get; private set; }

    /// <summary>Those after which the game was still covered, or that nobody answered.</summary>
    public int Stuck { get; private set; }

    public int Videos { get; private set; }

    public int Paid { get; private set; }

    private bool IsOver => Count >= wanted;

    internal static IEnumerable<Figure> Measure(int count)
    {
        using var run = new DrivenLevel(mission, isTrial: true);
        var storm = Begin(count);
        int drives = 0, won = 0;
        for (; !storm.IsOver && storm.Stuck == 0; drives++)
        {
            run.Drive();
            won += run.IsWon ? 1 : 0;
            if (!storm.IsOver)
                run.Change(mission, drives);
        }

        yield return new Figure("adverts.count", storm.Count, "");
        yield return new Figure("adverts.stuck", storm.Stuck, "");
        yield return new Figure("adverts.videos", storm.Videos, "");
        yield return new Figure("adverts.paid", storm.Paid, "");
        yield return new Figure("adverts.drives", drives, "");
        yield return new Figure("adverts.drives.won", won, "");
        yield return new Figure("adverts.errors", run.Errors.Count, run.Errors.Count > 0 ? run.Errors[0].Text : "");
    }

    /// <summary>In a running game with trial.</summary>
    public static AdvertStorm Begin(int count)
    {
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object>
        {
            ["PM_DISABLE_GAMEPLAY_STATE"] = "TRUE",
            ["DELAY_BETWEEN_ADS"] = "0",
            ["VIDEO_VARIANT_" + AdvertPlaces.FreeCoins] = "AC;AL;AM;AOB;CB;DFP;FAN;FL;LB;SS;VU",
            ["AD_SEQUENCE"] = "AA;AAV;AL;AM;AMA;CB;DFP;FAN;LB;SS;Empty",
            ["AD_VARIANT_BACKTOMAINMENU"] = "AA;AL;SS"
        });
        PluginManager.SetGameState(PMGameState.gameplay); // it now counts as a menu
        var ground = new SceneObject("Adverts at random");
        World.KeepAcrossLoads(ground);
        return ground.Add<AdvertStorm>(made => made.wanted = count);
    }

    protected override void Frame()
    {
        if (IsOver)
            return;

        // The game's own promotion waits for the player. It may also come by itself, as the pause that an advert brings is a place for one.
        if (PMCrossPromoObject.Instance is { IsCovering: true } promotion && chance.Happens(0.02f))
            promotion.closeCollider.Press();

        if (isWaiting)
        {
            if (Clock.RealNow - asked > longestWait)
                Finish();

            return;
        }

        pause -= Clock.RealDelta;
        if (pause > 0 || Core.States.IsSwitchingState)
            return;

        if (!Core.Activity.IsEntered && !Core.Audio.IsTemporarilyMuted)
        {
            DriveOn();
            Ask();
        }
        else if (pause < -longestWait)
        {
            Stuck++;
            pause = 0;
        }
    }

    /// <summary>Whoever comes back finds his level paused.</summary>
    private static void DriveOn()
    {
        if (Core.UI.GetWindow<PauseWindow>(WindowKeys.Pause) is not { IsVisible: true } pause)
            return;

        pause.PlayCountdownSwitch();
        pause.Hide();
    }

    private void Ask()
    {
        (isWaiting, asked) = (true, Clock.RealNow);
        TrialRules.Current = new TrialRules { Delay = chance.Range(0f, 0.5f), End = ends[chance.Range(0, ends.Length)], Times = chance.Range(1, 4) };
        if (chance.Happens(0.5f))
        {
            Videos++;
            long before = Core.Store.GetCurrencyCount();
            VideoForCurrency.Show(AdvertPlaces.FreeCoins, _ =>
            {
                Paid += Core.Store.GetCurrencyCount() > before ? 1 : 0;
                Finish();
            });
        }
        else
        {
            Core.Adverts.Interstitials.Show(InterstitialBehaviour.Places[chance.Range(0, InterstitialBehaviour.Places.Count)], _ => Finish());
        }
    }

    private void Finish()
    {
        if (!isWaiting)
            return;

        isWaiting = false;
        Count++;
        pause = chance.Range(0.05f, 1);
        Stuck += Clock.RealNow - asked > longestWait ? 1 : 0;
        TrialRules.Current = new TrialRules { Delay = 0.1f, End = TrialEnd.Done }; // so that something is loaded the next time
    }
}
