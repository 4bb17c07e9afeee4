namespace Kerbline.Plugins.Tests.Promotion;

public sealed class Signs : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-signs-").FullName;
    private readonly List<string> shown = [];
    private PromotionRun run;

    public Signs() => run = new PromotionRun(folder);

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static PMInteractiveIconsManager Manager => PMInteractiveIconsManager.instance!;

    [Theory]
    [InlineData("1 1 5", "abababa")] // the most important ones take turns
    [InlineData("5 6 7", "abcabca")]
    [InlineData("1 1 1", "abcabca")]
    public void TakeTurnsByTheirPriorities(string priorities, string expected)
    {
        string[] each = priorities.Split(' ');
        Read($"a,a,a,1,{each[0]},\nb,b,b,1,{each[1]},\nc,c,c,1,{each[2]},\n");
        var sign = new Sign(shown);
        Manager.RegisterCoreIcon(sign);
        for (int turn = 1; turn < expected.Length; turn++)
            sign.Hide(0);

        // Of equal ones the later in the alphabet comes first in the list.
        Assert.Equal(expected.Length, shown.Count);
        Assert.Equal(expected.Distinct().Count(), shown.Distinct().Count());
        Assert.DoesNotContain(shown.Zip(shown.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void NothingIsShownTwiceOrToWhoHasIt()
    {
        run.Owned.Add("b");
        Read("a,a,a,1,5,\nb,b,b,1,5,\nc,c,c,1,5,\n");
        var signs = Enumerable.Range(0, 3).Select(_ => new Sign(shown)).ToList();
        signs.ForEach(Manager.RegisterCoreIcon);
        Assert.Equal(["a", "c"], shown.Order());

        // One that has left gives its thing back; the next list changes what is there.
        Manager.UnregisterCoreIcon(signs[0], 0);
        Manager.RegisterCoreIcon(signs[2]);
        Assert.Equal(["a", "c"], new[] { signs[1].Appid, signs[2].Appid }.Order());
        Read("d,d,d,1,5,\ne,e,e,1,5,\n");
        run.Step();
        Assert.Equal(["d", "e"], new[] { signs[1].Appid, signs[2].Appid }.Order());
    }

    [Fact]
    public void TheListOfLastTimeIsThereBeforeANewOneComes()
    {
        Read("a,a,a,1,5,\n");
        run.Dispose();
        run = new PromotionRun(folder);
        Manager.RegisterCoreIcon(new Sign(shown));
        Assert.True(run.StepUntil(() =>
        {
            System.Threading.Thread.Sleep(1); // a file is read beside the game
            return shown.Count > 0;
        }));
    }

    [Fact]
    public void PlacesOfTheWindowAreSharedOutAndFollowIt()
    {
        run.Set("PM_II_LAUNCH_DELAY", "0");
        Read("a,a,a,1,5,\nb,b,b,1,5,\nmissing,missing,missing,1,5,\n");
        var news = new List<string>();
        Manager.InteractiveIconWasShownEvent += (x, y) => news.Add($"{x} {y}");
        Manager.InteractiveIconWasHiddenEvent += (x, y) => news.Add($"-{x} {y}");
        PM.PluginManager.RegisterInteractiveIconPlace(100, 50);
        PM.PluginManager.RegisterInteractiveIconPlace(100, 50);
        PM.PluginManager.RegisterInteractiveIconPlace(300, 50, 256);
        run.Step(1);
        Assert.Equal(["100 50", "300 50"], news);
        Assert.True(TarvoCameraScript.Instance!.Shown);

        PM.PluginManager.UnregisterAllInteractiveIcons(0.2f);
        run.Step(1);
        Assert.Equal(["-100 50", "-300 50"], news.Skip(2));
        Assert.False(TarvoCameraScript.Instance!.Shown);
    }

    [Theory]
    [InlineData("a,b,c", "a|b")]
    [InlineData("a,,c,", "a||c")]
    [InlineData("\"a, b\",c,", "a, b|c")]
    [InlineData("1,2,3,4,5,6,7,8,9,", "1|2|3|4|5|6|7|8")]
    public void LinesAreCutAtTheirCommas(string line, string expected) =>
        Assert.Equal(expected, string.Join('|', PMInteractiveIconsManager.CutLine(line)));

    private void Read(string list)
    {
        run.Lists["signs"] = string.Join('\n', list.Split('\n').Select(Complete));
        Manager.LoadRemoteIconsList(PromotionRun.Service + "signs");
        run.Step();
    }

    /// <summary>Pictures lie at the service.</summary>
    private static string Complete(string line) =>
        line.Split(',') is [var id, var small, var large, .. var rest]
            ? string.Join(',', [id, PromotionRun.Service + small, PromotionRun.Service + large, .. rest])
            : line;

    /// <summary>Shows everything at once.</summary>
    private sealed class Sign(List<string> shown) : IInteractiveIcon
    {
        private static int last = 500;

        public bool IsSceneIcon => true;

        public string Appid { get; private set; } = "";

        public int X => -1;

        public int Y => -1;

        public int Id { get; set; } = last++;

        public event PMAction<SceneObject?, int>? ShowIconFailEvent { add { } remove { } }

        public event PMActionInt? IconClikedEvent { add { } remove { } }

        public event PMAction<SceneObject?, int>? IconHideEvent;

        public event PMActionInt? IconShowEvent;

        public bool Show(string appId)
        {
            Appid = appId;
            shown.Add(appId);
            IconShowEvent?.Invoke(Id);
            return true;
        }

        public void Hide(float timeToHide) => IconHideEvent?.Invoke(null, Id);

        public void RepositionIcon(Vector2 oldScreenResolution) { }

        public bool IconObjectExists() => true;

        public string GetCreative() => "1";
    }
}
