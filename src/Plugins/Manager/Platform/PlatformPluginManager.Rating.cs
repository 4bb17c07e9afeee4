using System.Globalization;
using Kerbline.Plugins.Outside;

namespace PM;

// Asks the player for a rating: either at once on the game's page in the shop, or first how many stars he would give, and only friends go there.
public abstract partial class PlatformPluginManager
{
    private const string FeedbackFile = "trial/feedback.txt";

    private PMRTA? rta;

    public virtual bool CanShowRateThisApp() => IsPluginManagerReady && GetRemoteParameter("PM_RATE_ME_DISABLE") != "TRUE" && !IsInReview();

    public virtual void ShowRateThisApp()
    {
        if (!IsPluginManagerReady || GetRemoteParameter("PM_RATE_ME_DISABLE") == "TRUE")
        {
            AtFrameEnd(OnRTAFail);
            return;
        }

        if (GetRemoteParameter("PM_RATE_FILER_AGINST_STORE") != "TRUE")
        {
            DisplayAppReviewPage(AppId);
            AtFrameEnd(OnRTASuccess);
            return;
        }

        AskForStars();
    }

    /// <summary>First here, whatever the configuration says. Answered as <see cref="ShowRateThisApp"/>.</summary>
    public void AskForStars()
    {
        rta = rta.Alive() ?? Core.UI.LoadAndRegisterWindow(PMRTA.Template) as PMRTA;
        if (rta == null)
        {
            AtFrameEnd(OnRTAFail);
            return;
        }

        ListenToRating(false); // closed from outside, it still listens
        ListenToRating(true);
        etceteraDisplayed = true;
        OnRTAWasOpen();
        rta.ShowRTA(); // a window that locks all others by itself
    }

    public virtual void CloseRateThisApp()
    {
        if (rta.Alive() is { IsHidden: false } open)
            open.ExitButtonPressed();
    }

    private void OnRateThisAppFail() => EndRating(OnRTAFail);

    private void OnRateThisAppSuccess(int stars)
    {
        Prefs.Set("PM_CAN_SHOW_RATE_ME", 1);
        if (stars >= PMRTA.ManyStars)
            DisplayAppReviewPage(AppId);

        EndRating(stars >= PMRTA.ManyStars ? OnRTASuccess : OnRTAFail);
    }

    /// <summary>There is no maker to write to: his words stay on this computer.</summary>
    private void OnRateThisAppSuccessWithMail(int stars, string mail)
    {
        if (mail.Trim() != "")
        {
            string line = string.Create(CultureInfo.InvariantCulture, $"{Clock.Wall.GetLocalNow():yyyy-MM-dd HH:mm} {stars}/5\n{mail.Trim()}\n\n");
            try
            {
                Files.WriteText(FeedbackFile, (Files.ReadText(FeedbackFile) ?? "") + line);
            }
            catch (IOException error)
            {
                Log.Warning($"The player's words are not kept: {error.Message}");
            }
        }

        OnRateThisAppSuccess(stars);
    }

    private void EndRating(Action tell)
    {
        etceteraDisplayed = false;
        ListenToRating(false);
        AtFrameEnd(tell);
    }

    private void ListenToRating(bool on)
    {
        PMRTA.RateThisAppFailEvent -= OnRateThisAppFail;
        PMRTA.RateThisAppSuccessEvent -= OnRateThisAppSuccess;
        PMRTA.RateThisAppSuccessWithMailEvent -= OnRateThisAppSuccessWithMail;
        if (!on)
            return;

        PMRTA.RateThisAppFailEvent += OnRateThisAppFail;
        PMRTA.RateThisAppSuccessEvent += OnRateThisAppSuccess;
        PMRTA.RateThisAppSuccessWithMailEvent += OnRateThisAppSuccessWithMail;
    }
}
