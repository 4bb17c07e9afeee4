using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests;

public class PlayerPresence
{
    [Fact]
    public void AMinimisedGameRestsAndIsToldInOrder()
    {
        using var game = new HeadlessHost();
        var news = Listen();
        game.Step();
        long frames = Clock.FrameCount;

        (Application.Presence.HasFocus, Application.Presence.IsMinimized) = (false, true);
        game.Step(frameTime: 1_000_000); // for days
        game.Step(100, 0.05f);
        Assert.Equal(frames, Clock.FrameCount);

        (Application.Presence.HasFocus, Application.Presence.IsMinimized) = (true, false);
        game.Step();
        Assert.Equal(["focused False", "paused True", "paused False", "focused True"], news);
        Assert.Equal(1_000_005, Clock.RealNow, 0.1);
    }

    [Fact]
    public void WhoWakesHisComputerElsewhereHasTheTimeOfThere()
    {
        using var game = new HeadlessHost();
        string? home = Environment.GetEnvironmentVariable("TZ");
        try
        {
            foreach (var (place, hours) in ((string, int)[])[("Asia/Tokyo", 9), ("America/Phoenix", -7)])
            {
                Environment.SetEnvironmentVariable("TZ", place);
                game.Step(frameTime: 3600); // it slept on the way
                Assert.Equal(hours, Clock.Wall.GetLocalNow().Offset.TotalHours);
            }
        }
        finally
        {
            Environment.SetEnvironmentVariable("TZ", home);
            TimeZoneInfo.ClearCachedData();
        }
    }

    [Fact]
    public void ModalSurfacesRunAloneOneAfterAnother()
    {
        using var game = new HeadlessHost();
        var news = Listen();
        var first = Application.ShowModal(new Advert("first", news));
        var faulty = Application.ShowModal(new Advert("faulty", news) { IsFaulty = true });
        first.Done += _ => news.Add("first done");
        Assert.Empty(news);

        game.Step(10);
        Assert.Equal(["paused True", "first opened", "first 3", "first done", "faulty opened", "paused False"], news);
        Assert.IsType<InvalidOperationException>(faulty.Error);
    }

    private static List<string> Listen()
    {
        var news = new List<string>();
        Application.Paused += on => news.Add($"paused {on}");
        Application.Focused += on => news.Add($"focused {on}");
        return news;
    }

    private sealed class Advert(string name, List<string> news) : ModalSurface
    {
        private int frames;

        public bool IsFaulty { get; init; }

        protected internal override void Opened() => news.Add($"{name} opened");

        protected internal override void Frame(float delta)
        {
            if (IsFaulty)
                throw new InvalidOperationException();

            if (++frames < 3)
                return;

            news.Add($"{name} {frames}");
            Close();
        }

        protected internal override void Paint(Painter painter, Vector2 size) { }
    }
}
