using Kerbline.Engine.Hosting;
using PluginAgents;
using PM;
using VirovovIror.Levels;
using VirovovIror.States;

namespace Kerbline.Content.Tests.Sceneries;

public class FeastDays
{
    [Fact]
    public void OnlyAServiceDecoratesATown()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Assert.Equal((ObjectSeason.Default, 0), Visit());

        using var service = new LocalService();
        var now = service.GetUtcNow();
        service.Pass(new DateTimeOffset(now.Year + 1, 12, 24, 12, 0, 0, TimeSpan.Zero) - now);
        LocalService.Announce();
        WaitFor(ObjectSeason.Christmas);
        var (season, lights) = Visit();
        Assert.Equal((ObjectSeason.Christmas, true), (season, lights > 0));

        // Whoever runs it changes that by one line, and nothing else.
        int parameters = PlatformPluginManager.GetRemoteParameters()!.Count;
        service.Write("outside/player.xml", "<config><SEASON_DECORATIONS>3</SEASON_DECORATIONS></config>");
        PluginManager.RefreshConfig();
        WaitFor(ObjectSeason.Easter);
        Assert.Equal(parameters, PlatformPluginManager.GetRemoteParameters()!.Count);

        void WaitFor(ObjectSeason wanted) =>
            Assert.True(game.StepUntil(() => PluginManagerUtil.GetRemoteParameterInt(SeasonalObjectsEnabler.paramName, 0) == (int)wanted, limit: 10));

        (ObjectSeason, int) Visit()
        {
            var town = Scenes.LoadNow("game_Halvesk")!;
            game.Step(2);
            var shown = (Assert.Single(World.FindAll<SeasonalObject>()).MyType, World.FindAll<SeasonalObjectSelfActivator>().Length);
            Scenes.UnloadNow(town);
            return shown;
        }
    }
}
