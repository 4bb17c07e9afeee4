using AndroidTools;
using Kerbline.Engine.Hosting;
using Performance;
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
        Assert.Equal("Medium_Slow", Visit(quick, () =>
        {
            AndroidQualityChangeManager.Instance.minFPSToChangeQuality = 100_000;
            PropertyKeys.Quality.Value = ChangeQualitySettings.GetCurrentQualityName(); // as the page does
            PropertyKeys.IsFirstPlay.Value = false;
            Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
            GameplaySettings.Choose("DrivingLicense", "level02");
            LevelLoader.LoadLevel();
        }, seconds: 20));
        Assert.Equal("Medium_Slow", Visit(quick));
    }

    private string Visit(float picture, Action? act = null, Action? prepare = null, float seconds = 1)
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
        game.StepSeconds(4);
        act?.Invoke();
        game.StepSeconds(seconds);
        Assert.Empty(game.Errors);
        return DevicePerformance.Instance.PerformanceClass.ToString();
    }
}
