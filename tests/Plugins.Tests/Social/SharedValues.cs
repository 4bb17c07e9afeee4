using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Tests.Promotion;
using PluginAgents;
using PM;

namespace Kerbline.Plugins.Tests.Social;

/// <summary>What two computers of one player know of each other's values.</summary>
public sealed class SharedValues : IDisposable
{
    private const string Key = "coins found";

    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-shared-").FullName;
    private PromotionRun run;

    public SharedValues() => run = new PromotionRun(folder);

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(null, 3)] // nothing there yet: what this computer has stays
    [InlineData("""{"coins found":7,"lastSave":"2999-01-01T00:00:00Z"}""", 7)]
    [InlineData("""{"other":1}""", 3)]
    [InlineData("""{"coins found":"many"}""", 3)]
    [InlineData("[damaged", 3)]
    public void ComeWhenThePlayerSignsIn(string? there, int expected)
    {
        if (there != null)
            SavedGames.Save("cloudsave", SomeUtils.GetBytes(there));

        RemotePrefsAgent.SetInt(Key, 3);
        SignIn();
        Assert.Equal(there != "[damaged", CloudSave.isAvailable);
        Assert.Equal(expected, RemotePrefsAgent.GetInt(Key));
    }

    [Fact]
    public void AreNeverLostBySigningOut()
    {
        SignIn();
        RemotePrefsAgent.SetInt(Key, 5);
        RemotePrefsAgent.SetString("name", "Li");
        for (int i = 0; i < 3; i++)
            RemotePrefsAgent.Save();

        run.Step(0.3f);
        string kept = SomeUtils.GetString(SavedGames.Load("cloudsave")!);
        Assert.Contains("\"coins found\":5", kept);

        RemotePrefsAgent.SetInt(Key, 6);
        RemotePrefsAgent.Save();
        PluginManager.GameCenterLogOut(); // the last copy is still on its way
        run.Step(0.3f);
        Assert.False(CloudSave.isAvailable);
        Assert.Equal(6, RemotePrefsAgent.GetInt(Key));

        SignIn();
        Assert.Equal((6, "Li"), (RemotePrefsAgent.GetInt(Key), RemotePrefsAgent.GetString("name")));
    }

    /// <summary>An account may be silent for a whole evening.</summary>
    [Fact]
    public void ChangesBeforeTheAccountAnswersCount()
    {
        SignIn();
        RemotePrefsAgent.SetInt(Key, 5);
        RemotePrefsAgent.Save();
        run.Step(0.3f);

        StartAgain();
        RemotePrefsAgent.SetInt(Key, 6);
        RemotePrefsAgent.Save();
        StartAgain();
        Assert.Equal(6, RemotePrefsAgent.GetInt(Key));
        SignIn();
        Assert.True(CloudSave.isAvailable);
        Assert.Equal(6, RemotePrefsAgent.GetInt(Key));
    }

    [Fact]
    public void ThoseOfTheLastEveningCountWhateverTheClocksSay()
    {
        const string other = """{"coins found":7,"lastSave":"2999-01-01T00:00:00Z"}"""; // from a computer whose clock is ahead
        SavedGames.Save("cloudsave", SomeUtils.GetBytes(other));
        SignIn();
        RemotePrefsAgent.SetInt(Key, 8);
        RemotePrefsAgent.Save();
        run.Step(0.3f);

        Prefs.Set("AndroidSave", other); // there he goes on
        StartAgain();
        SignIn();
        Assert.Equal(8, RemotePrefsAgent.GetInt(Key));
    }

    private void StartAgain()
    {
        run.Dispose();
        run = new PromotionRun(folder);
        AndroidSave.Open();
        Assert.False(CloudSave.isAvailable);
    }

    private void SignIn()
    {
        if (CloudSave.Store == null)
            AndroidSave.Open();

        PluginManager.GameCenterLogIn();
        run.Step(1);
    }
}
