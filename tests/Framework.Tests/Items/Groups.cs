using Velmorin;
using Velmorin.Items;
using Velmorin.Serialization.Json;

namespace Kerbline.Framework.Tests.Items;

public sealed class Groups
{
    /// <summary>It took at once or from the next start on, as memory happened to be cleaned up.</summary>
    [Fact]
    public void APatchOfTheRunningGameReachesTheItems()
    {
        using var run = new FrameworkRun("{'things':{'items':[{'id':'a','size':1}]}}", null, typeof(Things));
        GC.Collect();
        Core.Config.Update(Json.GetContainerFromJson("""{"things": {"items": {"0": {"size": 2}}}}"""));
        Assert.Equal(2, Things.GetItem("a")!.size);
    }

    public sealed class Thing : Item
    {
        public string id = "";
        public int size;

        public override string ID => id;

        public override string? DisplayNameKey => null;
    }

    public sealed class ThingsNode : ItemsConfigNode<Thing>
    {
        public override string Key => "things";
    }

    public sealed class Things : ItemsGroup<Thing>, ICoreModule
    {
        public bool IsInitialized { get; private set; }

        public void Initialize()
        {
            LoadSection<ThingsNode>("things", "Things");
            IsInitialized = true;
        }

        public void Deinitialize() => IsInitialized = false;
    }
}
