using Kerbline.Plugins.Channel;
using PM;

namespace Kerbline.Plugins.Tests.Channel;

/// <summary>The channel's answers find whoever has asked, whatever it sends.</summary>
public sealed class Bridge : IDisposable
{
    private readonly FrameworkRun run = new("{}");
    private readonly ClientIdeMessage messages;

    public Bridge()
    {
        OutsideChoice.Current = new OutsideChoice(Edition: ChannelEdition.Name);
        ChannelEdition.Connect();
        messages = ClientIdeMessage.Instance!;
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void OnlyTheLatestVideoIsToldItsEndAndOnce()
    {
        var ends = new List<string>();
        ClientIdeSystem.Control(ClientIde.Video, "Coins", test: true, (bool isSeen) => ends.Add($"first {isSeen}"));
        ClientIdeSystem.Control(ClientIde.Video, "Coins", test: true, (bool isSeen) => ends.Add($"second {isSeen}"));
        ClientIdeSystem.Control(ClientIde.Quit + "?", "", (bool isSeen) => ends.Add("no video"));
        messages.callMsg("");
        Assert.Empty(ends);
        messages.callMsg("Coins");
        messages.callMsg("Coins");
        Assert.Equal(["second True"], ends);

        ClientIdeSystem.Control(ClientIde.Video, "Coins", (bool isSeen) => ends.Add($"third {isSeen}"));
        messages.callFail("");
        Assert.Equal("third False", ends[^1]);
        ClientIdeSystem.Control(ClientIde.Video, "Coins", (bool isSeen) => ends.Add("replaced"));
        ClientIdeSystem.Control(ClientIde.Video);
        messages.callMsg("Coins");
        Assert.Equal(2, ends.Count);
    }

    /// <summary>On the older bridge, also when nobody waits for an answer.</summary>
    [Fact]
    public void AVideoDropsTheNextCountdown()
    {
        int dropped = 0;
        ChannelVideo.CountdownPaid += () => dropped++;
        AdAndroidMessage.Instance!.callMsg(ChannelVideo.ForCountdown);
        Assert.Equal(1, dropped);
    }

    [Theory]
    [InlineData("", "Null Null  False")]
    [InlineData("""{ "channelName": "oppo" }""", "oppo Null  False")]
    [InlineData("""{ "channelName": "wx", "mail": "a@b", "platform": "Pc", "moreGames": true }""", "wx Pc a@b True")]
    [InlineData("""{ "channelName": "Oppo" }""", null)]
    [InlineData("""{ "channelName": 7 }""", null)]
    [InlineData("""{ "moreGames": "true" }""", null)]
    [InlineData("[]", null)]
    [InlineData("{", null)]
    public void ARecordAnswersTheOldestQuestionUnlessItIsDamaged(string record, string? expected)
    {
        var answers = new List<string>();
        messages.ActionCh.Enqueue(channel => answers.Add($"{channel.initChannel} {channel.platform} {channel.mail} {channel.moreGames}"));
        messages.ActionCh.Enqueue(_ => answers.Add("second"));
        messages.callChannel(record);
        Assert.Equal(expected == null ? [] : [expected], answers);
        Assert.Equal(expected == null ? 2 : 1, messages.ActionCh.Count);
    }

    [Fact]
    public void MissedDaysStayOpenAndSevenNewOnesBeginWhenAllAreSigned()
    {
        var clock = new SetClock();
        Clock.Wall = clock;
        clock.Now = new DateTimeOffset(2024, 3, 30, 9, 0, 0, TimeSpan.Zero);
        var days = SignInCalendar.Open();
        Assert.Equal(("2024-03-30", "2024-04-05", 0), (days[0].dateVal, days[^1].dateVal, SignInCalendar.SignNum(days)));

        clock.Now = clock.Now.AddDays(3);
        days = SignInCalendar.Open();
        Assert.Equal(("2024-03-30", 3), (days[0].dateVal, SignInCalendar.SignNum(days)));
        Assert.Equal([3], Enumerable.Range(0, 7).Where(day => SignInCalendar.IsToday(days[day].dateVal)));

        days[..6].ForEach(day => day.sign = true);
        SignInCalendar.Save(days);
        clock.Now = clock.Now.AddDays(13);
        Assert.Equal("2024-03-30", SignInCalendar.Open()[0].dateVal);

        days[6].sign = true;
        SignInCalendar.Save(days);
        Assert.Equal("2024-04-15", SignInCalendar.Open()[0].dateVal);

        var today = clock.Now;
        clock.Now = today.AddYears(30); // for a moment it is wrong
        days = SignInCalendar.Open();
        days.ForEach(day => day.sign = true);
        SignInCalendar.Save(days);
        Assert.Equal("2054-04-15", SignInCalendar.Open()[0].dateVal);
        clock.Now = today;
        Assert.Equal("2024-04-15", SignInCalendar.Open()[0].dateVal);

        foreach (string damaged in (string[])["{", """{"target":[null]}""", """{"target":[{"dateVal":"soon"}]}"""])
        {
            Prefs.Set("SignInArr", damaged);
            Assert.Equal("2024-04-15", SignInCalendar.Open()[0].dateVal);
            Assert.Equal(damaged, Prefs.GetText("SignInArrDamaged"));
        }
    }

    private sealed class SetClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; }

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
