using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Events;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Experience;

namespace VirovovIror.UI;

/// <summary>
/// What the player owns, above menus and results: coins, and signs of a new rank. Can offer coins for a video, in the main menu and after a
/// level. What a layout lacks is passed over.
/// </summary>
public class TopHUD : HudWindow
{
    private const string tutorialPack = "DrivingLicense";
    private const string levelPrefix = "level";

    /// <summary>The first lesson after which a video is offered.</summary>
    private const int firstOffer = 4;

    private ExperienceModule? experience;

    public DisplayItemCount? currencyCountAnim;
    public Effect? newLvlParticles;

    /// <summary>Runs while the bar of the rank fills.</summary>
    public Effect? gainExpParticles;

    /// <summary>Brings the button for a video in, and backwards out. Its group answers only while the button is there.</summary>
    public Effect? videoButton;
    public Button? openStoreButton;

    /// <summary>Paid already, but the player has yet to see them come: left out of the shown number.</summary>
    [Copied(false)]
    public long UncountedCoins
    {
        get;
        set
        {
            field = value;
            ShowCoins();
        }
    }

    [Callable]
    public void ShowMoreGames() => Core.Adverts.MoreGames.Show();

    protected override void Initialize()
    {
        base.Initialize();
        experience = Core.GetModule<ExperienceModule>();
        experience?.NewLevelVisible += HandleNewLevel;
        experience?.StartExperienceBarAnimation += HandleBarStart;
        experience?.EndExperienceBarAnimation += HandleBarEnd;
        Core.UI.WindowWillShow += ShowVideoButton;
        Core.UI.WindowWillHide += HideVideoButton;
        Core.UI.TransitionWillStart += HandleTransitionStart;
        Core.UI.TransitionEnded += HandleTransitionEnd;
        Core.States.ActiveStateWillChange += HandleStateChange;
    }

    protected override void Destroyed()
    {
        experience?.NewLevelVisible -= HandleNewLevel;
        experience?.StartExperienceBarAnimation -= HandleBarStart;
        experience?.EndExperienceBarAnimation -= HandleBarEnd;
        if (Core.UI is { } windows)
        {
            windows.WindowWillShow -= ShowVideoButton;
            windows.WindowWillHide -= HideVideoButton;
            windows.TransitionWillStart -= HandleTransitionStart;
            windows.TransitionEnded -= HandleTransitionEnd;
        }

        Core.States?.ActiveStateWillChange -= HandleStateChange;
        base.Destroyed();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ShowCoins();
    }

    protected override void OnShown()
    {
        base.OnShown();
        string[] places = [WindowKeys.MainMenu, WindowKeys.EndScreen];
        if (places.Select(Core.UI.GetWindow).FirstOrDefault(window => window is { IsVisible: true }) is { } shown)
            ShowVideoButton(shown);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        ResetVideoButton();
    }

    protected void ShowCoins() => currencyCountAnim?.Count = Core.Store.GetCurrencyCount() - UncountedCoins;

    /// <summary>Not after the very first lessons.</summary>
    private static bool IsOfferedAfterLevel
    {
        get
        {
            if (GameplaySettings.MissionPack.Value?.PackName.Contains(tutorialPack, StringComparison.Ordinal) != true)
                return true;

            string name = GameplaySettings.Mission.Value?.missionName.Replace(levelPrefix, "", StringComparison.Ordinal) ?? "";
            return int.TryParse(name, out int number) && number >= firstOffer;
        }
    }

    private static bool HasOffer(IWindow window) =>
        window.Key == WindowKeys.MainMenu || window.Key == WindowKeys.EndScreen && IsOfferedAfterLevel;

    private void ShowVideoButton(IWindow window)
    {
        if (!HasOffer(window))
            return;

        PropertyKeys.WhereIsButton.Value = window.Key == WindowKeys.MainMenu ? "menu" : "endGameScreen";
        videoButton?.Play();
        LetVideoButtonAnswer(true);
    }

    private void HideVideoButton(IWindow window)
    {
        if (!HasOffer(window))
            return;

        videoButton?.PlayReverse();
        LetVideoButtonAnswer(false);
    }

    private void ResetVideoButton()
    {
        videoButton?.Stop();
        videoButton?.ResetEffect();
        LetVideoButtonAnswer(false);
    }

    private void LetVideoButtonAnswer(bool on) => videoButton?.Object.Get<ElementGroup>()?.Interactive = on;

    private void HandleNewLevel() => newLvlParticles?.Play();

    private void HandleBarStart() => gainExpParticles?.Play();

    private void HandleBarEnd()
    {
        gainExpParticles?.Stop();
        gainExpParticles?.ResetEffect(); // wherever it was
    }

    private void HandleTransitionStart(IHistoryTrigger? from, IHistoryTrigger? to) => openStoreButton?.Interactive = false;

    private void HandleTransitionEnd(IHistoryTrigger? from, IHistoryTrigger? to) => openStoreButton?.Interactive = true;

    private void HandleStateChange(IState? from, IState? to)
    {
        if (from is not ISubState && to is not ISubState)
            ResetVideoButton();
    }
}
