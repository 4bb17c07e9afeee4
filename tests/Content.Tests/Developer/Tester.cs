using Kerbline.Content.Screens.Developer;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror.UI;
using Xunit.Abstractions;

namespace Kerbline.Content.Tests.Developer;

/// <summary>From the tester screen a developer reaches every provider and every call of the front door.</summary>
public sealed class Tester(ITestOutputHelper output)
{
    [Fact]
    public void ReachesEveryProviderAndEveryCall()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        game.WaitForWindow(WindowKeys.MainMenu);
        TrialRules.Current = new TrialRules { End = TrialEnd.Done, Delay = 0.05f };
        var registry = PMProvidersManager.instance!;
        Assert.True(game.StepUntil(() => registry.GetProviders().Count > 20, limit: 120));
        game.Input.Tap(Keys.F2);
        game.WaitForWindow("TesterScreen");
        var tester = PMTesterGUI.Instance!;
        var providers = tester.Pages.OfType<ProvidersPage>().Single();
        var tags = registry.GetProviders().Keys.Union(registry.GetProvidersData().Keys).Where(tag => !tag.Equals("Empty", StringComparison.OrdinalIgnoreCase));
        Assert.Equal(tags.Order(), providers.Lines.Select(line => line.Key).Order());
        foreach (string tag in registry.GetProviders().Keys.Order().ToList())
        {
            foreach (var action in providers.Actions(tag).Where(action => action.Group == "Do now" && action.Caption != "Switch off").ToList())
            {
                action.Do();
                game.StepSeconds(0.6f);
                Assert.True(game.Errors.Count == 0, $"{tag} {action.Caption}: {string.Join('\n', game.Errors)}");
            }
        }

        CallAll(game, tester.Pages.OfType<CallsPage>().Single());
    }

    /// <summary>Whoever has nothing outside can ask for everything, too.</summary>
    [Fact]
    public void EveryCallIsAnsweredWhereThereIsNothingOutside()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsBare = true }) });
        game.WaitForWindow(WindowKeys.MainMenu);
        CallAll(game, new CallsPage(), except: "BuyInapp"); // its shop sells everything, also what no catalogue knows
    }

    [Fact]
    public void GoesWithItsParameter()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        game.WaitForWindow(WindowKeys.MainMenu);
        game.Input.Tap(Keys.F2);
        game.WaitForWindow("TesterScreen");
        foreach (var (written, corners) in new[] { ("ul;dr", "TL;BR;"), ("TL;nowhere;", ""), ("", "") })
        {
            PMTesterGUI.Instance!.Sequence = written;
            Assert.Equal(corners, PMTesterGUI.Instance.Sequence);
        }

        PluginManager.RefreshConfig(new Dictionary<string, string>(PlatformPluginManager.GetRemoteParameters()!) { ["PM_TESTER_GUI_ON"] = "FALSE" });
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.False(PMTesterGUI.IsShown);
    }

    [Fact]
    public void ALineOfTheLogStaysChosenWhileOthersCome()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        game.WaitForWindow(WindowKeys.MainMenu);
        game.Input.Tap(Keys.F2);
        game.WaitForWindow("TesterScreen");
        var tester = PMTesterGUI.Instance!;
        var log = tester.Pages.OfType<LogPage>().Single();
        tester.ShowScreen(log);
        Write("Plugin", PM.Console.MostMessages);
        var window = (TesterWindow)Core.UI.GetWindow("TesterScreen")!;
        window.Choose(3);
        string chosen = window.factValues[0].Text;
        Write("later", 5);
        Assert.Equal(chosen, window.factValues[0].Text);

        int found = PM.Console.Open().FindPrevious("Plugin");
        string first = PM.Console.Open().Messages[found].message;
        Write("last", 5);
        found = PM.Console.Open().FindPrevious("Plugin");
        Assert.Equal(("Plugin 199", "Plugin 198"), (first, PM.Console.Open().Messages[found].message));

        void Write(string text, int count)
        {
            for (int i = 0; i < count; i++)
                Log.Info($"{text} {i}");

            game.StepSeconds(1);
        }
    }

    /// <summary>The answer is the front door's news.</summary>
    [Fact]
    public void QuestionsMayAskForTextsOrShowWhatTheyAreAbout()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        game.WaitForWindow(WindowKeys.MainMenu);
        string news = "";
        PluginManager.PromptWithTwoFieldFinishedEvent += (first, second) => news += $"{first} {second};";
        PluginManager.PromptCancelledEvent += () => news += "closed;";
        foreach (var key in (Keys[])[Keys.F, Keys.Escape])
        {
            PluginManager.ShowPrompt("Names", "Two of them.", "Vera", "Ida", autocomplete: false);
            game.WaitForWindow(TextQuestionWindow.WindowKey);
            var window = (TextQuestionWindow)Core.UI.GetWindow(TextQuestionWindow.WindowKey)!;
            if (key == Keys.Escape)
                game.Input.Tap(key);
            else
                window.Agree();

            game.WaitForWindow(WindowKeys.MainMenu);
            game.Step(3);
        }

        Assert.Equal("Vera Ida;closed;", news);

        string app = Promotion.Promoted.All[0].Item;
        var popup = new SceneObject("Question").Add<IOSPopupWithIcon>();
        popup.Initialize(parent: null, [app, "unknown"]);
        popup.ClickButtonEvent += button => news = button;
        game.Step(20);
        popup.ShowAppPopup(app, app, "There is more to drive.", ["No, thanks", "Show me"]);
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is MessageDialogWindow { IsEnabled: true, picture.Picture: not null }, limit: 10));
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(("Show me", false), (news, popup.usePMPopup));

        // Whoever presses Enter without reading loses nothing.
        PMTesterGUI.AskToClear();
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is MessageDialogWindow { IsEnabled: true, IsInTransition: false }, limit: 10));
        Assert.Same(((MessageDialogWindow)Core.UI.GetCurrentFocusedWindow()!).buttons[0].button.Object, InterfaceInput.Current!.Focused);
        Assert.Empty(game.Errors);
    }

    private void CallAll(HeadlessHost game, CallsPage calls, string? except = null)
    {
        var told = new List<string>();
        Journal.Written += line => told.Add(line.Text);
        foreach (string call in calls.Lines.Select(line => line.Key).Where(key => except == null || !key.StartsWith(except)).ToList())
        {
            calls.Choose(call);
            told.Clear();
            calls.Actions(call).Single().Do();
            game.Step(3);
            output.WriteLine($"{call}: {string.Join(" | ", told)}");
            Assert.True(game.Errors.Count == 0, $"{call}: {string.Join('\n', game.Errors)}");
        }
    }
}
