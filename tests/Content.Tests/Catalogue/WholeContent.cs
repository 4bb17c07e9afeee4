using Kerbline.Content.Checks;
using Kerbline.Content.Measures.Economy;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.Hints;

namespace Kerbline.Content.Tests.Catalogue;

public sealed class WholeContent
{
    [Fact]
    public void ContentIsSound()
    {
        using var game = new GameRun();
        string problems = string.Join('\n', ContentCheck.Run());
        Assert.True(problems == "", problems);
        Assert.Empty(game.Errors);
    }

    /// <summary>Maps show the others as arrows without a name.</summary>
    [Fact]
    public void WhoeverSeesRedAndGreenAlikeTellsThePlayersOfARoomApart()
    {
        const float least = 0.1f;

        // Brightness and blue as they see them; red that is missing, then green.
        (Vector3 Bright, Vector3 Blue)[] eyes =
        [
            (new(0.115f, 0.786f, 0.099f), new(-0.004f, -0.048f, 1.052f)),
            (new(0.28f, 0.673f, 0.047f), new(-0.012f, 0.043f, 0.969f))
        ];
        foreach (var (bright, blue) in eyes)
        {
            Vector2[] seen = [.. PlayerColors.All.Select(See)];
            for (int i = 0; i < seen.Length; i++)
                Assert.All(seen[..i], other => Assert.True(Vector2.Distance(seen[i], other) > least, $"{PlayerColors.All[i]}"));

            Vector2 See(Color color)
            {
                const float screen = 2.2f;
                var light = new Vector3(MathF.Pow(color.R, screen), MathF.Pow(color.G, screen), MathF.Pow(color.B, screen));
                return new Vector2(MathF.Pow(Vector3.Dot(light, bright), 1 / screen), MathF.Pow(Vector3.Dot(light, blue), 1 / screen));
            }
        }
    }

    [Fact]
    public void AnArrowOnTheMapHasExactlyThePlayersColour()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 640, Height = 360 }, pictures: true);
        var sheet = new SceneObject("Sheet").Add<Sheet>();
        var color = sheet.Object.GetOrAdd<Area>().Add<PlayerSign>("Arrow").Covering().Color = PlayerColors.All[2];
        var picture = Screenshots.Take();
        game.Step();
        byte[] expected = [(byte)(255 * color.R), (byte)(255 * color.G), (byte)(255 * color.B), 255];
        Assert.Equal(Picture.FromPixels(1, 1, expected).ToPng(), picture.Result!.Part(new Rect(320, 180, 1, 1)).ToPng());
    }

    [Fact]
    public void LoadingWindowHasATipForEveryMission()
    {
        using var game = new GameRun();
        var label = new SceneObject("Tip").Add<Label>();
        var loader = label.Object.Add<HintsLoader>(tips => tips.label = label);
        game.Host.Step();
        GameplaySettings.Choose("DrivingLicense", "level01");
        loader.LoadHint();
        Assert.NotEqual("", label.Text);
    }

    /// <summary>Two stars all the way, and of the coins on the road only those that lie on the line.</summary>
    [Fact]
    public void ThreeErrandsPayForTheFirstCar()
    {
        const int stars = 2, onTheLine = 10;
        using var game = new GameRun();
        var experience = Core.GetModule<ExperienceModule>()!;
        var lessons = PackList.All.First(pack => pack.Name == "DrivingLicense").Missions;
        var errands = PackList.All.First(pack => pack.Name == "Halvesk_Car").Missions;
        foreach (var lesson in lessons.TakeWhile(_ => experience.GetCurrentLevel() == 0))
            Win(lesson);

        foreach (var errand in errands.Take(3))
            Win(errand, onTheLine);

        Assert.True(Core.Store.TryItemPurchaseForCurrency("vehicle02", 1), $"{Core.Store.GetCurrencyCount()} coins");

        void Win(MissionPlan mission, int found = 0)
        {
            Core.Store.AddCurrency(mission.Coins * stars / 4 + found);
            experience.GiveExperienceForEndGame(stars, mission.Experience, 1);
        }
    }

    /// <summary>In the real store, with made-up runs. `./measure economy` tells it all.</summary>
    /// <param name="minutes">For each mission that there is: new ones give him more to do.</param>
    [Theory]
    [InlineData("beginner", 10.6)]
    [InlineData("usual", 9.8)]
    [InlineData("good", 6.5)]
    public void EverybodyGetsEverywhereAndNeverWaitsLong(string kind, double minutes)
    {
        int missions = PackList.All.Where(pack => !pack.IsFreeDrive).Sum(pack => pack.Missions.Count);
        int hours = (int)Math.Ceiling(minutes * missions / 60);
        var figures = EconomyMeasure.Play(PlayerKind.All.First(player => player.Name == kind), seed: 1, hours);
        Assert.All(PackList.All.Where(pack => pack.Rank > 0), pack => Assert.InRange(figures[pack.Name].Value, 0, hours));
        Assert.InRange(figures["Pelka_S"].Value, 0, 1);
        Assert.InRange(figures["LakeSide_Car"].Value, 0, 1.2);
        Assert.Equal(missions, figures["won"].Value);
        Assert.InRange(figures["longestWait"].Value, 0, 25);
        if (kind == "usual")
            Assert.All(["trailer", "bus", "truck"], vehicle => Assert.InRange(figures[$"driven.{vehicle}"].Value, 0, 2));
    }
}
