using Kerbline.Content.Screens.Privacy;
using Kerbline.Engine.Hosting;
using PM;
using TarvoStore;
using Velmorin.Data.Preferences;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Privacy;

/// <summary>A player who wants to be forgotten leaves nothing behind: whoever starts next is new.</summary>
public sealed class ForgetMe : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <param name="waits">For a service that does not answer; else he closes the window first.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheNextStartIsThatOfANewPlayer(bool waits)
    {
        string device;
        using (var game = Start())
        {
            device = Device.Id;
            Prefs.Set("PM_OF_HIM", 1);
            ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
            Files.WriteText("Ghosts/own.txt", "his drive");
            PropertyKeys.Quality.Value = "Low";
        }

        using (var game = Start())
        {
            Assert.Equal((device, 1, "Low"), (Device.Id, Prefs.GetInt("PM_OF_HIM"), PropertyKeys.Quality.Value));
            Files.WriteText("photos/2026/lake.jpg", "his own");
            Files.WriteText("league.run", "a drive that the next player has not driven");
            Web.AnswerLocally("service", static _ => new WebAnswer(200, []) { Arrived = 0 });
            ServiceAddress.Set("http://service/");
            game.StepSeconds(1);
            PrivacyCommands.Forget();
            game.StepSeconds(1);
            if (!waits)
                Application.Quit();

            Assert.True(game.StepUntil(() => Application.IsQuitting, limit: 20));
            Assert.Empty(game.Errors);
        }

        Assert.Equal(["journal.txt", Path.Combine("photos", "2026", "lake.jpg"), "settings.json"], Left());
        using var later = Start();
        Assert.NotEqual(device, Device.Id);
        Assert.Equal((0, null), (Prefs.GetInt("PM_OF_HIM"), PropertyKeys.Quality.Value));
        Assert.False(ConsentManager.instance!.GetConsents()[ConsentType.analytics]);
        Assert.Empty(later.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AServiceForOthersOutlivesHim(bool isForOthers)
    {
        using var game = new HeadlessHost(new HostOptions { UserFolder = folder });
        Files.WriteText("service/service.db", "names");
        if (isForOthers)
            Files.WriteText("service/" + OwnFolders.MarkOfOthers, "");

        OwnFolders.Delete();
        Assert.Equal(isForOthers, Files.Exists("service/service.db"));
    }

    /// <summary>Only files that lie directly in the player's folder stay, such as his key.</summary>
    [Fact]
    public void ClearInTheDevelopersConsoleMakesHimNewAsWell()
    {
        long coins;
        using (var game = Start())
        {
            coins = Coins();
            Core.Store.AddCurrency(StoreKeys.Coins, 777);
            Prefs.Set("PM_OF_HIM", 1);
            Files.WriteText("Ghosts/own.txt", "his drive");
            PropertyKeys.Quality.Value = "Low";
        }

        using (var game = Start())
        {
            Assert.Equal((coins + 777, 1, "Low"), (Coins(), Prefs.GetInt("PM_OF_HIM"), PropertyKeys.Quality.Value));
            DevGUITools.Instance.ButtonAction(0);
            Assert.True(Application.IsQuitting);
            Assert.Empty(game.Errors);
        }

        Assert.Empty(Directory.GetDirectories(folder));
        using var later = Start();
        Assert.Equal((coins, 0, null), (Coins(), Prefs.GetInt("PM_OF_HIM"), PropertyKeys.Quality.Value));
        Assert.Empty(later.Errors);
    }

    private static long Coins() => Core.Store.GetCurrencyCount(StoreKeys.Coins);

    private IEnumerable<string> Left() =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)).Order(StringComparer.Ordinal);

    private HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice()) });
        Assert.True(game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu));
        return game;
    }
}
