using Kerbline.Content.Radio;

namespace Kerbline.Content.Tests.Sounds;

public class OwnStations
{
    [Fact]
    public void AreReadFromTheUsualKindOfListAndOnlyWhenTheyAreOnTheWeb()
    {
        const string list = """
            #EXTM3U
            # a remark
            #EXTINF:-1,Coast, at night
            https://coast.test/live.mp3
            http://plain.test:8000/
            #EXTINF:-1,Mine
            file:///etc/passwd
            C:\music\song.mp3
            #EXTINF:-1,A name that is much longer than any button of a radio
            https://long.test/
            """;
        var stations = Stations.ReadOwn(list.Replace("\n", "\r\n", StringComparison.Ordinal)).ToArray();
        Assert.Equal(["Coast, at night", "plain.test", "A name that is much longer t"], stations.Select(station => station.title));
        Assert.Equal([100, 101, 102], stations.Select(station => station.id));
    }
}
