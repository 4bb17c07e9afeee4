using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Tutorial;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>The small windows at the end of a run: the question after a crash, and what a run has opened.</summary>
internal static class LevelScreens
{
    /// <summary>Keeps presses from the screen below while something is counted there.</summary>
    public static void BuildBlock(SceneObject root) => root.Window<ModalWindow>(
        WindowKeys.BlockInputModal, WindowGroups.Common, (_, page) => page.Add<TouchGround>("Ground").Covering());

    public static void BuildCrash(SceneObject root) =>
        root.Window<CrashedModal>(WindowKeys.CrashedModal, WindowGroups.Common, (window, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Bump, Palette.Stop, isAlarm: true, more: ShopGoods.AreSold ? 92 : 0);
            var ways = ShopGoods.AreSold ? frame.MoreButtons() : frame.Buttons;
            window.titleLabel = frame.Title;
            var endless = RewindScreen.AddPrice(
                ways.SecondButton("coinsPrice", Icons.Rewind).Wish(height: 80, least: Style.SecondLeast), window);
            (endless.words, endless.offerKey, endless.elseKey) = (frame.Text, "crashedText", "crashedPoorText");
            ways.SecondButton("skipClip", Icons.Clip).Wish(height: 80, least: 0).Do(HUDCommands.WatchWideoForCrash)
                .With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.Crash);
            frame.Buttons.Spring();
            frame.Buttons.MainButton("crashedEnd", Icons.Finish).Key(Shortcut.Back).Wish(height: 88, least: 270)
                .Closes(WindowKeys.CrashedModal).Do(HUDCommands.FinishCrashHandling, true);
        });

    /// <summary>The first rank: the lessons are no longer needed, and the town is open.</summary>
    public static void BuildLicence(SceneObject root) =>
        root.Window<ModalWindow>(WindowKeys.LevelOnePopup, WindowGroups.Common, (_, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Lesson, Palette.Main, isUnasked: true);
            frame.Title.SetText("licenceTitle");
            frame.Text.SetText("licence");
            frame.Buttons.SecondButton("licenceStay", Icons.Lesson).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast)
                .Closes(WindowKeys.LevelOnePopup);
            frame.Buttons.Spring();
            frame.Buttons.MainButton("licenceTown").Key(Shortcut.Confirm).Wish(height: 88, least: 360)
                .Closes(WindowKeys.LevelOnePopup).Do(HUDCommands.SkipTutorial);
        });

    /// <summary>Words before a lesson.</summary>
    public static void BuildIntro(SceneObject root) => root.Window<LessonWords>(WindowKeys.Intro, WindowGroups.Common, (window, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Lesson, Palette.Main);
        (window.headerLabel, window.messageLabel) = (frame.Title, frame.Text);
        frame.Buttons.Spring();
        frame.Buttons.MainButton("lessonStart").Key(Shortcut.Confirm).Wish(height: 88, least: 360).Closes(WindowKeys.Intro)
            .Do(HUDCommands.SentTriggerToTutorial, TutorialTriggers.StartTutorial);
    });

    public static void ShowIntro(Window window) => ((IntroModal)window).Show("DrivingLicense_level01", "lesson01Start");

    public static void BuildMapCompleted(SceneObject root) =>
        root.Window<MapCompletedModal>(WindowKeys.MapCompleted, WindowGroups.Common, (window, page) =>
        {
            (window.miami, window.newYork) = ("Tavoren", "TavorenDocks");
            window.descriptionLabel = News(page, WindowKeys.MapCompleted, Icons.Parking, "mapCompletedTitle", "MapCompleted");
        });

    public static void BuildGameCompleted(SceneObject root) =>
        root.Window<ModalWindow>(WindowKeys.CongratulationsModal, WindowGroups.Common, (_, page) =>
            News(page, WindowKeys.CongratulationsModal, Icons.Trophy, "gameCompletedTitle", "gameCompletedText"));

    /// <summary>Good news, to be read and closed.</summary>
    /// <returns>The text.</returns>
    private static Label News(Area page, string window, Outline icon, string title, string text)
    {
        var frame = MessageFrame.Make(page, icon, Palette.Main, isUnasked: true);
        frame.Title.SetText(title);
        frame.Text.SetText(text);
        frame.Buttons.MainButton("resultThanks").Key(Shortcut.Confirm).Wish(height: 88, least: 300).Closes(window);
        return frame.Text;
    }

    private sealed class TouchGround : ClearWidget;
}
