using System.Globalization;
using System.Threading.Tasks;
using DataManagement;
using Velmorin;
using Velmorin.Data;
using Thread = System.Threading.Thread;

namespace Kerbline.Framework.Tests.Data;

public sealed class SavedValues : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-saves-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ValuesComeBackAfterRestart()
    {
        using (var run = new FrameworkRun(userFolder: folder))
        {
            StoredTypes.Allow(typeof(Medal));
            Core.Data.GetProperty("local", 1, "Local").Value = 2;
            Core.Data.GetProperty("volatile", 1, "Volatile").Value = 2;
            Core.Data.GetProperty<List<Medal>>("medals", [], "Cloud").Value = [new Medal { Name = "gold" }];
            Assert.Empty(run.Errors);
            Core.Data.Save("Cloud");
            Assert.Equal(
                "Save provider for Cloud is unavailable. Falling back to Local provider. (Check SaveConfigNode)", Assert.Single(run.Errors).Text);
        }

        using (var run = new FrameworkRun())
            Assert.Equal(1, Core.Data.GetProperty("local", 1, "Local").Value);

        using (var run = new FrameworkRun(userFolder: folder))
        {
            Assert.Equal(2, Core.Data.GetProperty("local", 1, "Local").Value);
            Assert.Equal(1, Core.Data.GetProperty("volatile", 1, "Volatile").Value);
        }
    }

    [Fact]
    public void FirstAskerDecidesTypeAndDefaultAndContainersOnlyRise()
    {
        using var run = new FrameworkRun();
        var property = Core.Data.GetProperty("k", 5);
        Assert.Same(property, Core.Data.GetProperty("k", 7, "Local"));
        Assert.Equal(5, property.Value);

        Assert.Null(Core.Data.GetProperty("k", 1.5f));
        Assert.Equal(5, property.Value);
        Assert.Contains("already created with different type", Assert.Single(run.Errors).Text);

        var key = new PropertyKey<string>("name", "Local", "nobody");
        key.Value = "Vera";
        Assert.Equal("Vera", Core.Data.GetProperty("name", defaultValue: "", "Local").Value);
    }

    /// <summary>Another version of the game may have kept something else under the same name.</summary>
    [Fact]
    public void SavedValuesOfAnotherTypeBeginAnew()
    {
        const string language = "localeLang";
        using (var run = new FrameworkRun(userFolder: folder))
        {
            Core.Data.RemoveProperty(language);
            Core.Data.GetProperty(language, 7, "Local");
        }

        using (var run = new FrameworkRun(userFolder: folder))
        {
            Assert.True(run.Result);
            Assert.Contains(language, Assert.Single(run.Errors).Text);
            Core.Data.GetProperty<string>(language).Value = "";
        }

        using (var run = new FrameworkRun(userFolder: folder))
        {
            Assert.Equal("English", Core.Locale.ActiveLanguage.Name);
            Assert.Equal(7, Core.Data.GetProperty<int>(language + ".damaged").Value);
            Assert.Empty(run.Errors);
        }
    }

    /// <summary>Each chain of kills goes on with what the last victim has left.</summary>
    [Fact]
    public void NothingIsLostByKillsDuringSaves()
    {
        const int chains = 4, killsOfEach = 26;
        Parallel.For(0, chains, new ParallelOptions { MaxDegreeOfParallelism = chains }, chain =>
        {
            string place = Path.Combine(folder, $"{chain}");
            var chance = new Random(chain);
            int saved = 0;
            for (int kill = 0; kill < killsOfEach; kill++)
            {
                using var player = SavingPlayer.Start(SavingPlayer.ForEver, place);
                int loaded = Number(SavingPlayer.Listen(player));
                Assert.InRange(loaded, saved, saved + 1);

                saved = Number(SavingPlayer.Listen(player));
                Thread.Sleep(chance.Next(25));
                player.Kill();
                while (SavingPlayer.Listen(player) is { } line)
                    saved = Number(line);

                player.WaitForExit();
            }
        });

        static int Number(string? line) =>
            int.TryParse(line, CultureInfo.InvariantCulture, out int number) ? number : throw new Exception($"The player said: {line}");
    }

    [Fact]
    public void FullDiskIsToldAndTheNextSaveWorks()
    {
        if (!OperatingSystem.IsLinux())
            return;

        // Files may not grow beyond 100 kB: writing fails as on a full disk. The runtime itself wants a bigger one otherwise.
        const string limits = "trap '' XFSZ; ulimit -f 200; export DOTNET_EnableWriteXorExecute=0";
        using (var player = SavingPlayer.Start(SavingPlayer.FullDisk, folder, limits))
            Assert.Equal(["0", "True", "False", "True", null], Enumerable.Range(0, 5).Select(_ => SavingPlayer.Listen(player)));

        using var run = new FrameworkRun(userFolder: folder);
        Assert.Equal(3, Core.Data.GetProperty("first", 0, "Local").Value);
    }

    /// <summary>A file from before records had a seal, so that only the reader of the values finds the damage.</summary>
    [Fact]
    public void UnreadableValuesAreKeptAside()
    {
        string settings = Path.Combine(folder, "settings.json");
        File.WriteAllText(settings, "{\"prefsSaveProviderDataKey0\": \"AAAABBBB\", \"sound\": 3}");

        using var run = new FrameworkRun(userFolder: folder);
        Assert.Equal(0, Core.Data.GetProperty("coins", 0, "Local").Value);
        Assert.Equal(3, Prefs.GetInt("sound"));
        Core.Data.SaveAll();
        string kept = Assert.Single(Directory.GetFiles(folder, "*unreadable*", SearchOption.AllDirectories));
        Assert.Equal("AAAABBBB", File.ReadAllText(kept));
        Assert.Contains(run.Errors, error => error.Text.Contains(Path.GetFileName(kept)));
    }

    [Fact]
    public void OneBadValueDoesNotKeepOthersFromBeingSavedOrLoaded()
    {
        using (var run = new FrameworkRun(userFolder: folder))
        {
            Core.Data.GetProperty("good", 0, "Local").Value = 7;
            Core.Data.GetProperty<Medal?>("bad", null, "Local").Value = new Medal();
            Core.Data.SaveAll();
            Assert.Contains(run.Errors, error => error.Text.Contains("'bad'"));
        }

        using (new FrameworkRun(userFolder: folder))
            Assert.Equal(7, Core.Data.GetProperty("good", 0, "Local").Value);
    }

    [Fact]
    public void ChangesAreToldInOrderAndOnlyWhenTheyAreChanges()
    {
        var told = new List<string>();
        var property = new SmartProperty<float>(1);
        ((ISmartProperty)property).ValueChanged += _ => told.Add("untyped");
        property.ValueChangedFrom += (now, before) => told.Add($"{now} from {before}");
        property.ValueChanged += now => told.Add($"{now}");

        property.Value = 1;
        property.Value = float.NaN;
        property.Value = float.NaN;
        Assert.Equal(["NaN", "NaN from 1", "untyped"], told);

        Assert.True(property.Update(2));
        Assert.Equal(3, told.Count);
        Assert.Throws<InvalidCastException>(() => ((ISmartProperty)property).Value = "2");
    }

    public class Medal
    {
        public string Name { get; set; } = "";

        public DateTime Won { get; set; }
    }
}
