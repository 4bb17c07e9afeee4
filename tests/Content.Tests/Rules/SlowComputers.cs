using AndroidTools;
using Kerbline.Engine.Hosting;
using Performance;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Rules;

/// <summary>A computer that doesn't keep up gets simpler pictures. In the menu the player's choice counts more.</summary>
public sealed class SlowComputers : IDisposable
{
    private const float slow = 1 / 12f, quick = 1 / 60f; // seconds for a picture

    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WhatTheFirstStartFindsHoldsUntilThePlayerChooses()
    {
        Assert.Equal("Fast", Visit(quick));
        Assert.Equal("Medium_Slow", Visit(slow));
        Assert.Equal("Medium_Slow", Visit(quick));
        Visit(quick, () => PropertyKeys.Quality.Value = "Ultra");
        Assert.Equal("Fast", Visit(slow));
    }

    /// <summary>Such as by a player who has lost his patience.</summary>
    [Fact]
    public void AFirstStartThatBrokeOffCountsAsTooSlow() =>
        Assert.Equal("Medium_Slow", Visit(quick, prepare: () => AndroidQualityChangeManager.ChangeFirstRunState(FirstRunState.FirstRunNotInGame)));

    /// <summary>The first drive decides, and what it finds holds.</summary>
    [Fact]
    public void ALookAtTheSettingsIsNoChoice()
    {
        Assert.Equal("Slow", Visit(quick, () =>
        {
            AndroidQualityChangeManager.Instance.minFPSToChangeQuality = 100_000;
            PropertyKeys.Quality.Value = ChangeQualitySettings.GetCurrentQualityName(); // as the page once did
            Drive();
        }, seconds: 20));
        Assert.Equal("Slow", Visit(quick));
    }

    /// <summary>The menu is the first look. Who is still too slow in his first drive gets the simplest picture.</summary>
    [Fact]
    public void TheSlowestComputersGetTheSimplestPicture()
    {
        Assert.Equal("Slow", Visit(slow, Drive, seconds: 20));
        Assert.Equal("Slow", Visit(slow, static () => Assert.Equal("Low", ChangeQualitySettings.GetCurrentQualityName())));
    }

    /// <summary>It takes its time on any computer, and some players drive at once.</summary>
    [Fact]
    public void LoadingIsNotMeasured() => Assert.Equal("Fast", Visit(quick, Drive, menu: 1.5f, then: slow, seconds: 2));

    /// <summary>A virus scanner looks at the new game, just when the pictures are counted.</summary>
    [Fact]
    public void AMomentWithoutPicturesMakesNoSlowComputer() => Assert.Equal(
        "Fast", Visit(quick, static () => ((HeadlessHost)Host.Current!).Step(frameTime: 1.5f), menu: 2.1f, seconds: 2));

    /// <summary>The slower the computer, the later it has loaded.</summary>
    [Fact]
    public void TheFirstDriveIsMeasuredWhenItHasLoaded() => Assert.Equal("Slow", Visit(quick, Drive, then: 1, seconds: 60));

    /// <summary>Its documents come some seconds after the packaged ones.</summary>
    [Fact]
    public void AServiceMayHaveEachFirstDriveMeasured() => Assert.Equal("Slow", Visit(
        quick,
        () =>
        {
            Say(("FORCE_FPS_MEASURE", "TRUE"), ("MIN_FPS_TO_CHANGE_QUALITY", "100000"));
            Drive();
        },
        prepare: () => AndroidQualityChangeManager.ChangeFirstRunState(FirstRunState.FirstRunDone),
        seconds: 20));

    [Fact]
    public void WhatAServiceSaysOfAComputerHoldsAsLongAsItSaysSo()
    {
        Assert.Equal("Medium", Visit(quick, () => Say(("PERFORMANCE_CLASS_REDEFINE", $"Medium={DevicePerformance.Instance.DeviceIndentifier}"))));
        Assert.Equal("Fast", Visit(quick));
    }

    /// <summary>As the document of a service does. All else stays.</summary>
    private static void Say(params (string Key, string Value)[] parameters)
    {
        var all = PlatformPluginManager.GetRemoteParameters()!.ToDictionary();
        foreach (var (key, value) in parameters)
            all[key] = value;

        PluginManager.RefreshConfig(all);
    }

    private static void Drive()
    {
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
    }

    /// <param name="picture">Seconds for one.</param>
    /// <param name="act">What the player does in the menu.</param>
    /// <param name="prepare">Before the game begins.</param>
    /// <param name="seconds">So long he stays afterwards.</param>
    /// <param name="menu">So long he looks at the menu before.</param>
    /// <param name="then">Seconds for a picture after what he did; null: as before.</param>
    private string Visit(float picture, Action? act = null, Action? prepare = null, float seconds = 1, float menu = 4, float? then = null)
    {
        using var game = new HeadlessHost(new HostOptions
        {
            UserFolder = folder,
            Start = () =>
            {
                prepare?.Invoke();
                GameStart.Begin(new StartChoice());
            }
        })
        {
            FrameTime = picture
        };
        Assert.True(game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu));
        game.StepSeconds(menu);
        act?.Invoke();
        game.FrameTime = then ?? picture;
        game.StepSeconds(seconds);
        Assert.Empty(game.Errors);
        return DevicePerformance.Instance.PerformanceClass.ToString();
    }
}
