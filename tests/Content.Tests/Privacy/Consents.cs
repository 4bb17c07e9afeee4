using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Privacy;
using Kerbline.Content.Screens.Settings;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Analytics;
using OBRIN;
using PM;
using Velmorin.Hosting;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Privacy;

/// <summary>What the player is asked about his data, and what becomes of his answer.</summary>
public sealed class Consents : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void NobodyIsSeenByOthersBeforeHeAgrees()
    {
        string settings = Path.Combine(folder, "settings.json");
        byte[] saved;
        using (var game = Start())
        {
            var consents = ConsentManager.instance!;
            Assert.True(consents.ConsentsReady);
            Assert.All(consents.GetConsents(), consent => Assert.False(consent.Value));
            int visits = 0;
            foreach (var key in (Keys[])[Keys.Escape, Keys.Enter])
            {
                ConsentToMeet.Then(() => visits++);
                game.WaitForWindow("PrivacyQuestion");
                Assert.Equal(0, visits);
                Core.UI.GetWindow<PrivacyWindow>()!.nameField.Begin();
                Core.UI.GetWindow<PrivacyWindow>()!.nameField.Text = "Ann";
                game.Step(2);
                game.Input.Tap(Keys.Enter); // ends the name, and no more
                game.Step(3);
                game.Input.Tap(key);
                game.WaitForWindow(WindowKeys.MainMenu);
                game.Step(3);
            }

            Assert.Equal(1, visits);
            consents.ChangeConsent(ConsentType.analytics, true);
            game.StepSeconds(1);
            Assert.Empty(game.Errors);
            saved = Files.Read(settings)!; // waits for the worker that writes it
        }

        File.WriteAllBytes(settings, saved); // as if the power had failed then
        using var later = Start();
        Assert.Equal("Ann", PlayerProfile.myNickname);
        Assert.Equal([ConsentType.analytics, ConsentType.multiplayer],
            ConsentManager.instance!.GetConsents().Where(consent => consent.Value).Select(consent => consent.Key));
        bool isThere = false;
        ConsentToMeet.Then(() => isThere = true);
        Assert.True(isThere);
    }

    [Fact]
    public void ThePageOfTheSettingsAsksInAPauseTooAndShowsTheAnswer()
    {
        using var run = new DrivenLevel("DrivingLicense/level02");
        var game = run.Game;
        game.StepSeconds(2);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        SettingsScreen.ShowPrivacy((Window)Core.UI.ShowWindow(WindowKeys.Settings)!);
        game.StepSeconds(1);
        var facts = World.Find<KnownFacts>()!;
        facts.ask.Press();
        game.WaitForWindow("PrivacyQuestion");
        var question = Core.UI.GetWindow<PrivacyWindow>()!;
        question.nameField.Text = "Ann";
        Array.ForEach(question.switches, one => one.isOn = true);
        question.Agree();
        game.StepSeconds(1);
        UsageFile.Add("press", new Dictionary<string, string>());
        game.Step();
        Assert.Equal(("Ann", $"{UsageFile.Count}", true), (facts.name.Text, facts.figures.Text, facts.delete.Interactive));
    }

    [Fact]
    public void WhoTakesItBackOnTheRoadIsSeenByNobodyAnyMore()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted));
        var consents = ConsentManager.instance!;
        consents.ChangeConsent(ConsentType.multiplayer, true);
        consents.ChangeConsent(ConsentType.analytics, true);
        Assert.True(MultiplayerModule.IsConnected());
        consents.ChangeConsent(ConsentType.multiplayer, false);
        Assert.False(MultiplayerModule.IsConnected());
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>A law wants it: until he has pressed a button, and then only when the service has a new question. Without one his answers hold.</summary>
    [Fact]
    public void WhereALawWantsItTheFirstStartAsks()
    {
        string asks = "false", told = "";
        for (int visit = 0; visit < 5; visit++)
        {
            bool hasService = visit < 4;
            using var game = Start(() =>
            {
                Web.AnswerLocally("service", request =>
                {
                    string path = new Uri(request.Address).AbsolutePath;
                    told += path.Contains("saveuser") ? Uri.UnescapeDataString(Encoding.UTF8.GetString(request.Body)) : "";
                    return path.Contains("geo") ? Say("""{"country":"DE"}""")
                        : path.Contains("getxml") ? Say("<c><a><id>x</id><type>0</type></a><a><id>y</id><type>3</type></a></c>")
                        : path == $"/rest/consent/user/required/kerbline/{ConsentManager.GetUserConsentId()}"
                            ? Say($$$"""{"obj":{"askForConsent":{{{asks}}},"requiredConsents":[0,3],"userActiveGivenTypes":[3]} }""")
                        : new WebAnswer(path.Contains("saveuser") ? 200 : 404, []);
                });
                Core.InitializationSucceeded += () =>
                {
                    PlatformPluginManager.instance!.RefreshConfig(new Dictionary<string, string>());
                    if (hasService)
                        ServiceAddress.Set("http://service/");
                };
            });
            game.StepSeconds(2);
            if (visit is not (2 or 4))
            {
                game.WaitForWindow("PrivacyQuestion");
                Assert.False(PluginManager.GameCenterIsSignedIn() || ConsentManager.instance!.ConsentsReady);
                if (visit == 1)
                    Core.UI.GetWindow<PrivacyWindow>()!.Refuse();
                else
                    game.Input.Tap(Keys.Escape);

                game.WaitForWindow(WindowKeys.MainMenu);
                asks = "false";
            }
            else
            {
                Assert.Equal(WindowKeys.MainMenu, Core.UI.GetCurrentFocusedWindow()?.Key);
                asks = "true";
            }

            game.StepSeconds(1);
            Assert.True(game.StepUntil(() => ConsentManager.instance!.ConsentsReady, limit: hasService ? 1 : 6));
            Assert.Equal(visit > 1, ConsentManager.instance!.HasConsent(ConsentType.advertisements));
            Assert.Empty(game.Errors);
        }

        Assert.Contains("\"notAgreed\":[\"x\",\"y\"]", told);
    }

    /// <summary>The service still knows his older answer when it could not be told.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatThePlayerTakesBackStaysTakenBack(bool isServiceBusy)
    {
        string known = "[]";
        int status = 200;
        using (var game = Start(Prepare))
        {
            game.WaitForWindow("PrivacyQuestion");
            Array.ForEach(Core.UI.GetWindow<PrivacyWindow>()!.switches, one => one.isOn = true);
            game.Input.Tap(Keys.Enter);
            game.WaitForWindow(WindowKeys.MainMenu);
            game.StepSeconds(1);
            Assert.Equal(("[\"0\",\"3\"]", true), (known, ConsentManager.instance!.HasConsent(ConsentType.advertisements)));
            status = isServiceBusy ? 503 : 200;
            ConsentManager.instance!.ChangeConsent(ConsentType.advertisements, false);
            game.StepSeconds(1);
        }

        status = 200;
        using var later = Start(Prepare);
        Assert.True(later.StepUntil(() => ConsentManager.instance!.ConsentsReady, limit: 6));
        Assert.Equal(("[\"0\"]", false), (known, ConsentManager.instance!.HasConsent(ConsentType.advertisements)));

        void Prepare()
        {
            Web.AnswerLocally("service", request =>
            {
                string path = new Uri(request.Address).AbsolutePath;
                if (path.Contains("saveuser") && status == 200)
                    known = JsonNode.Parse(WebUtility.UrlDecode(Encoding.UTF8.GetString(request.Body)["data=".Length..]))!["consentIDs"]!.ToJsonString();

                return path.Contains("geo") ? Say("""{"country":"DE"}""")
                    : path.Contains("getxml") ? Say("<c><a><id>0</id><type>0</type></a><a><id>3</id><type>3</type></a></c>")
                    : path.Contains("required") ? Say($$$"""{"obj":{"requiredConsents":[0,3],"userActiveGivenTypes":{{{known}}}} }""")
                    : new WebAnswer(status, []);
            });
            Core.InitializationSucceeded += static () =>
            {
                PlatformPluginManager.instance!.RefreshConfig(new Dictionary<string, string>());
                ServiceAddress.Set("http://service/");
            };
        }
    }

    /// <summary>At its first start, and again before a clip; whoever closes that question has not wanted the clip.</summary>
    [Fact]
    public void TheTrialAsksWhenItIsToldTo()
    {
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                Web.AnswerLocally("service", static _ => Say("""{"country":"DE"}"""));
                Core.InitializationSucceeded += () =>
                {
                    PlatformPluginManager.instance!.RefreshConfig(
                        new Dictionary<string, string>(PlatformPluginManager.GetRemoteParameters()!) { ["PM_CONSENT_OFF"] = "FALSE" });
                    ServiceAddress.Set("http://service/");
                };
                GameStart.Begin(new StartChoice { IsTrial = true });
            }
        });
        game.WaitForWindow("PrivacyQuestion");
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);

        string news = "";
        PluginManager.VideoWatchingCancelledEvent += () => news += "cancelled";
        PluginManager.FailWhileWathchingVideoEvent += () => news += "failed";
        PluginManager.ShowVideoForCoin("freeCoins");
        game.WaitForWindow("PrivacyQuestion");
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        game.Step(3);
        Assert.Equal("cancelled", news);

        // A purchase waits for his word, and he can read before he gives it.
        Core.Store.TryItemPurchaseForRealMoney("coinPack2", null);
        game.WaitForWindow("PurchaseQuery");
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow("PrivacyQuestion");
        Assert.True(Core.Activity.IsEntered && Core.UI.GetWindow<PrivacyWindow>()!.RenderLayer > ActivityWindow.RenderingLayer);
        PrivacyCommands.ReadAll();
        foreach (string next in (string[])[PrivacyCommands.ReadingKey, "PrivacyQuestion", "PurchaseFail"])
        {
            game.WaitForWindow(next);
            game.Input.Tap(Keys.Escape);
        }
    }

    /// <summary>The question waits for the menu, and the mission does not wait for the question.</summary>
    [Fact]
    public void WhoGoesStraightIntoAMissionIsAskedAfterIt()
    {
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                Core.InitializationSucceeded += static () => PlatformPluginManager.instance!.RefreshConfig(
                    new Dictionary<string, string>(PlatformPluginManager.GetRemoteParameters()!) { ["PM_CONSENT_OFF"] = "FALSE" });
                GameStart.Begin(new StartChoice { IsTrial = true, Mission = "Halvesk_Car/level01" });
            }
        });
        Assert.True(game.StepUntil(static () => GameManager.Instance is { GameState: GameState.Playing }, limit: 30));
        Core.States.SwitchState(StateKeys.Menu);
        game.WaitForWindow("PrivacyQuestion");
    }

    private static WebAnswer Say(string text) => new(200, Encoding.UTF8.GetBytes(text));

    private HeadlessHost Start(Action? prepare = null)
    {
        var game = new HeadlessHost(new HostOptions
        {
            UserFolder = folder,
            Start = () =>
            {
                prepare?.Invoke();
                GameStart.Begin(new StartChoice());
            }
        });
        game.WaitForWindow(prepare == null ? WindowKeys.MainMenu : Core.UI?.GetCurrentFocusedWindow()?.Key ?? WindowKeys.MainMenu);
        return game;
    }
}
