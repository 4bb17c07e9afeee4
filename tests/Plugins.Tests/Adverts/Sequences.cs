using Kerbline.Engine.Hosting;

namespace Kerbline.Plugins.Tests.Adverts;

public sealed class Sequences : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", "", "")]
    [InlineData(";;", "", "")]
    [InlineData("A;B", "A;B", "A B A")]
    [InlineData("0-A;X-A;1-2-A;2-B", "B;B", "B B B")]
    [InlineData("A#3;B#1;C;D#1", "B;D;A;C", "B D A")]
    [InlineData("VU;A#", "VU", "VU VU VU")]
    [InlineData("A*0;B*0", "A;B", "Empty Empty Empty")]
    public void TakeTurns(string text, string sorted, string taken)
    {
        var sequence = new AdSequenceReader();
        sequence.LoadAdSequence(text, "place", PMSequenceType.video);
        sequence.SortByPriorities();
        Assert.Equal(sorted, sequence.ToString());
        Assert.Equal(taken, string.Join(' ', Enumerable.Range(0, 3).Select(_ => sequence.GetNextAd().Name)).Trim());
    }

    [Fact]
    public void ADailyLimitOutlivesANewConfiguration()
    {
        for (int shows = 0; shows < 2; shows++)
            Load("A*2").GetNextAd().AdShowed();

        Assert.Equal("Empty", Load("A*2").GetNextAd().Name);
        Assert.Equal("A", Load("A*3").GetNextAd().Name);
    }

    [Fact]
    public void TwinEntriesHaveALimitEach()
    {
        var sequence = Load("2-A*1");
        for (int shows = 0; shows < 2; shows++)
        {
            var ad = sequence.GetNextAd();
            Assert.Equal("A", ad.Name);
            ad.AdShowed();
        }

        Assert.Equal("Empty", sequence.GetNextAd().Name);
    }

    [Fact]
    public void ThoseThatComeFirstKeepTheOrderOfTheText()
    {
        var sequence = Load("A#;B#;C#;V");
        for (int takes = 0; takes < 3; takes++)
        {
            sequence.SortByPriorities();
            Assert.Equal("A;B;C;V", $"{sequence}");
            sequence.GetNextAd();
        }

        sequence.SortByPriorities();
        sequence.GetNextAd().AdShowed();
        sequence.SortByPriorities();
        Assert.Equal("B;C;V", $"{sequence}");
    }

    [Fact]
    public void AnEntryCanOnlyGiveUpItsFirstPlace()
    {
        var sequence = Load("A#;B");
        var ad = sequence.Item(0);
        ad.Priority = 3;
        Assert.Equal(0, ad.Priority);
        ad.Priority = -1;
        sequence.GetNextAd();
        sequence.SortByPriorities();
        Assert.Equal("B;A", $"{sequence}");
    }

    private static AdSequenceReader Load(string text)
    {
        var sequence = new AdSequenceReader();
        sequence.LoadAdSequence(text, "place", PMSequenceType.video);
        return sequence;
    }
}
