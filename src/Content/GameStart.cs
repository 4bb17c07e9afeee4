using ExponeaImplementation;
using Kerbline.Content.Adverts;
using Kerbline.Content.Levels;
using Kerbline.Content.Matches;
using Kerbline.Content.Missions;
using Kerbline.Content.People;
using Kerbline.Content.Player;
using Kerbline.Content.Promotion;
using Kerbline.Content.Replay;
using Kerbline.Content.Rules;
using Kerbline.Content.Sceneries.Weather;
using Kerbline.Content.Screens;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Channel;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Map;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Content.Screens.Settings;
using Kerbline.Content.Sounds;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Channel;
using Kerbline.Plugins.Outside;
using OBRIN;
using PM;
using Velmorin.Hosting;
using Velmorin.Networking.Rooms;
using Velmorin.Utility;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Content;

/// <summary>The first call of every run: makes the content known and opens what the player sees first.</summary>
public static class GameStart
{
    /// <summary>True when there is no such scene, level or language; the problem is one sentence for the player.</summary>
    public static bool Refuses(StartChoice choice, out string problem)
    {
        problem = "";
        if (choice.Scene != null && !SceneList.All.ContainsKey(choice.Scene))
            problem = $"There is no scene \"{choice.Scene}\"; there are: {string.Join(", ", SceneList.All.Keys)}.";
        else if (choice.Mission != null && !MissionLevels.Names.Contains(choice.Mission))
            problem = $"There is no mission \"{choice.Mission}\"; there are: {string.Join(", ", MissionLevels.Names)}.";
        else if (choice.Edition is not ("" or ChannelEdition.Name))
            problem = $"There is no edition \"{choice.Edition}\"; there is: {ChannelEdition.Name}.";
        else if (choice.Language != null && !Languages.Letters.Contains(choice.Language))
            problem = $"There are no texts in \"{choice.Language}\"; there are: {string.Join(", ", Languages.Letters)}.";

        return problem != "";
    }

    public static void Begin(StartChoice choice)
    {
        Prepare(choice);
        GameSounds.Prepare();
        if (choice.Scene != null)
            Scenes.Load(choice.Scene);
        else
            StartFramework(choice);
    }

    /// <summary>Everything but the first scene; for tools and tests that open one thing alone.</summary>
    public static void Prepare(StartChoice choice)
    {
        OutsideChoice.Current = new OutsideChoice(choice.IsTrial, choice.Edition, choice.IsBare);
        if (choice.IsTrial)
            MultiplayerSettings.Enviroment = Enviroment.Test;

        LayerNames.Define();
        StandardKeys.Register();
        SceneList.Register();
        GameSounds.Register();
        ScreenList.Register();
        PromotionPlans.Register();
        ChannelPlans.Register();
        PromotionLists.Open();
        IOwnThings.Current = new OwnThings();
        PeoplePictures.Register();
        VehicleTemplates.Register();
        TrafficTemplates.Register();
        PersonTemplates.Register();
        DropTemplates.Register();
        GhostTemplates.Register();
        ElementTemplates.Register();
        TownMarks.Register();
        MissionLevels.Register();
        MatchTemplates.Register();
        MatchPacks.Register();
        RoomSeats.Take = RoomSeats.AtService;
        GameCatalogue.Register();
    }

    /// <summary>Its first state opens the menu, or the level that was chosen before.</summary>
    public static void StartFramework(StartChoice choice)
    {
        ReflectionUtility.Include(typeof(GameManager).Assembly);
        ReflectionUtility.Include(typeof(GameStart).Assembly); // buttons name methods of screens
        if (ChannelEdition.IsOn)
            ChannelEdition.Hold();

        if (!Core.LoadConfig().initializeCoreAutomatically)
            return; // somebody else will do it

        Core.Initialize(isStarted =>
        {
            if (!isStarted)
            {
                Application.Quit(); // the log says which part has failed
                return;
            }

            List<Action> parts =
            [
                () => ServiceAddress.Changed += () => ConfigurationDocuments.UseService(ServiceAddress.Current),
                Languages.KeepReadable,
                () => Languages.Choose(choice.Language),
                SpeedUnits.Choose,
                OlderChoices.TakeOver,
                Radio.Stations.Open,
                ScreenList.LoadKept,
                ScreenSounds.TellRefusals,
                () => ExponeaWrapper.Open(new PlayerFacts()),
                OwnClips.Open,
                Trophies.Open,
                Leaderboards.Open,
                Greeting.Open,
                BackKey.Open,
                SavingMark.Open,
                MenuNewsList.Open,
                FullScreenSwitch.Restore,
                () => InputDevices.LastChanged += device => Mouse.Visible = device != InputDevice.Pad // nobody takes it out of a television's picture
            ];
            if (choice.IsTrial)
                parts.Add(TrialMark.Show);

            if (ChannelEdition.IsOn)
                parts.Add(ChannelStart.Open);

            if (choice.Mission?.Split('/') is [var pack, var mission])
                parts.Add(() => GameplaySettings.Choose(pack, mission));

            if (choice.Match)
                parts.Add(() => StraightIntoMatch.Begin(choice));

            // One that fails must not take the next ones along: without the back key there is no way out of a level.
            parts.ForEach(EachHandler.Call);
        });
    }
}
