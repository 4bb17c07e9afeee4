using Dravosk.Gaming.Engine;
using Kerbline.Engine.Drawing;
using PluginAgents;
using TarvoStore;
using Velmorin.Store;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace Kerbline.Game.Tests.Levels;

public class SceneryThings
{
    [Fact]
    public void WithoutASeasonTheEveryDayThingsShow()
    {
        using var run = new LevelRun();
        var root = new SceneObject("Decoration") { Active = false };
        var everyDay = Add(ObjectSeason.Default);
        var winter = Add(ObjectSeason.Christmas);
        root.Add<SeasonalObjectsEnabler>();
        var eggs = new SceneObject("Eggs");
        eggs.Add<SeasonalObjectSelfActivator>(item => item.myType = ObjectSeason.Easter);
        root.Active = true;
        run.Host.Step(2);
        Assert.True(everyDay.Active);
        Assert.False(winter.Active);
        Assert.False(eggs.Active);

        SceneObject Add(ObjectSeason season)
        {
            var item = new SceneObject(season.ToString(), root.Transform);
            item.Add<SeasonalObject>().MyType = season;
            return item;
        }
    }

    [Fact]
    public void ArrowsMoveOnceASecond()
    {
        using var run = new LevelRun();
        var material = new Material(Shading.Flat);
        new SceneObject("Arrows").Add<UVOffsetAnimation>(arrows =>
            (arrows.mat, arrows.AnimationType, arrows.HorizontalUV) = (material, UVOffsetAnimation.AnimationTypes.Step, [0.25f]));
        run.Host.StepSeconds(0.9f);
        Assert.Equal(0, material.PictureOffset.X);
        run.Host.StepSeconds(1);
        Assert.Equal(0.25f, material.PictureOffset.X);
    }

    [Fact]
    public void EarlierBuyersGetTheVersionsForBusesAndTrailersOnce()
    {
        using var run = new LevelRun();
        var store = new StoreWithVersions();
        Core.Store = store;
        Open();
        Assert.Equal(["city_Bus", "city_Trailer", "lake_Trailer"], store.Unlocked);
        Open();
        CloudSave.TellLoaded(); // the player has signed in and may own more now
        CloudSave.TellLoaded();
        Assert.Equal(6, store.Unlocked.Count);

        void Open()
        {
            new SceneObject("Selection").Add<UnlockSceneriesForOldPlayers>(versions =>
                (versions.playerPrefName, versions.sceneryArray) = ("versions", ["city", "hills", "lake"]));
            run.Host.Step(2);
        }
    }

    private sealed class StoreWithVersions : QuietStore, IStoreModule
    {
        public List<string> Unlocked { get; } = [];

        bool IStoreModule.IsItemDefined(string itemID) => itemID != "lake_Bus";

        bool IStoreModule.IsItemPurchased(string itemID) => itemID is "city" or "lake";

        void IStoreModule.UnlockStoreItem(string itemID) => Unlocked.Add(itemID);
    }
}
