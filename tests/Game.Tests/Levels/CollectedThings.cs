using DataManagement;
using PluginAgents;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Game.Tests.Levels;

public sealed class CollectedThings : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void EachMissionRemembersItsOwn()
    {
        using (var run = Start())
        {
            run.Play("level01");
            Assert.Equal([null, null], States);
            Coins[0].Collect();
            run.Play("level02");
            Assert.Equal([null, null], States);
            Coins[1].Collect();
            ((TestFinish)run.Level.FinishMonitor!).Win();
            run.WaitFor(GameState.EndGameScreen);
        }

        using (var run = Start())
        {
            run.Play("level01");
            Assert.Equal([false, null], States);
            run.Play("level02");
            Assert.Equal([null, false], States);
            run.Play("level03");
            Assert.Equal([null, null], States);
        }
    }

    [Fact]
    public void ADamagedRecordIsKeptAndTheMissionPlays()
    {
        const string path = "LevelState/level01_Yard_Car";
        using var run = Start();
        Prefs.Set(path, "no states");
        run.Play("level01");
        Assert.Equal([null, null], States);
        Assert.Equal("no states", Prefs.GetText(path + ".damaged"));
    }

    /// <summary>The values that his computers share may come while he drives.</summary>
    [Fact]
    public void WhatWasFoundOnAnotherComputerStaysFoundAfterThisRun()
    {
        using var run = Start();
        run.Play("level01");
        Coins[0].Collect();
        new DocsDataManager().SaveData("LevelState/level01_Yard_Car", new PersistentLevelState { ObjectsState = [new() { ObjectGUID = "second", ObjectState = false }] });
        CloudSave.TellLoaded();
        Assert.Equal([null, false], States);
        run.Play("level02");
        run.Play("level01");
        Assert.Equal([false, false], States);
    }

    private static Coin[] Coins => [.. LevelElementManager.Instance.Elements.OfType<Coin>()];

    private static object?[] States => [.. Coins.Select(coin => coin.Told)];

    private LevelRun Start()
    {
        var run = new LevelRun(userFolder: folder);
        TestContent.Template("Test/Coin", root => root.Add<Coin>());
        foreach (string mission in (string[])["level01", "level02", "level03"])
        {
            var level = TestContent.MakeLevel();
            var coins = level.Elements["Test/Coin"] = [TestContent.At(1, 0, 9), TestContent.At(2, 0, 9)];
            coins[0].ElementParameters!["GUID"] = "first";
            coins[1].ElementParameters!["GUID"] = "second";
            TestContent.Level("Yard_Car/" + mission, level);
        }

        return run;
    }

    private sealed class Coin : LevelElement, IPersistentLevelObject
    {
        public string ElementGUID { get; set; } = "";

        public object? Told { get; private set; }

        public event ObjectStateChanged? StateChanged;

        public void SetObjectState(object? state) => Told = state;

        public void Collect() => StateChanged?.Invoke(this, false);

        protected override void ElementParametersLoaded() => ElementGUID = elementParameters.Require<string>("GUID");

        protected override void Started() => PersistentLevelStateManager.Instance.RegisterClient(this);

        protected override void Destroyed()
        {
            PersistentLevelStateManager.Instance.RemoveClient(this);
            base.Destroyed();
        }
    }
}
