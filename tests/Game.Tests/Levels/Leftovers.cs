using System.Reflection;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Game.Tests.Levels;

public sealed class Leftovers : IDisposable
{
    private readonly LevelRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void RestartsAndLevelChangesLeaveNothingBehind()
    {
        run.Play("level01");
        PlayAround(rounds: 25); // by then the journal remembers no more lines
        var before = Count();
        PlayAround(rounds: 50);
        var after = Count();

        Assert.Equal((before.Objects, before.Handlers), (after.Objects, after.Handlers));
        Assert.InRange(after.Kilobytes - before.Kilobytes, -1000, 100);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void ThreeWaysToTheMenuTakeEverythingDown()
    {
        foreach (var state in (GameState[])[GameState.LoadingLevel, GameState.Playing, GameState.RestartingLevel])
        {
            run.Play("level01");
            if (state == GameState.LoadingLevel)
            {
                LevelRun.Choose("level03");
                run.Level.LoadLevel();
                run.Host.StepUntil(() => Scenes.Get("game_Yard") == null);
            }
            else if (state == GameState.RestartingLevel)
            {
                run.Level.PauseLevel(true);
                run.Level.RestartLevel();
                run.Host.Step(4);
            }

            Assert.Equal(state, run.Level.GameState);
            Core.States.SwitchState("menu");
            run.WaitForMenu();
            run.Host.Step(30);
            Assert.Equal(["", "Core", "garage", "menu"], Scenes.Loaded.Select(scene => scene.Name).Order());
            Assert.Null(GameManager.Instance);
            Assert.Equal(1, Clock.Scale);
        }

        Assert.Empty(run.Errors);
    }

    /// <summary>Four each: two restarts, a level in the same scenery, one in another.</summary>
    private void PlayAround(int rounds)
    {
        for (int round = 0; round < rounds; round++)
        {
            for (int restart = 0; restart < 2; restart++)
            {
                run.Level.RestartLevel();
                run.WaitFor(GameState.Playing);
            }

            LevelElementManager.Instance.Elements.OfType<Obstacle>().First().Object.Active = false; // as a collected coin
            run.Play("level03");
            run.Play(round % 2 == 0 ? "level02" : "level01");
        }
    }

    private (int Objects, int Handlers, long Kilobytes) Count()
    {
        run.Host.Step(5);
        int objects = World.FindAll<Transform>(inactiveToo: true).Length;
        return (objects, CountHandlers(run.Level), GC.GetTotalMemory(forceFullCollection: true) / 1024);
    }

    private static int CountHandlers(GameManager level) =>
        typeof(GameManager).GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)
            .Select(field => field.GetValue(level)).OfType<Delegate>().Sum(handlers => handlers.GetInvocationList().Length);
}
