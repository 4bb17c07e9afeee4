using System.Threading;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Velmorin.Hosting;
using Velmorin.Networking.Rooms;

namespace Kerbline.Networking.Tests;

public class LinkTests
{
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void MessagesArriveInOrderAndBothSidesHearOfTheEnd(bool overUdp, bool isRough)
    {
        IMessageLink host, guest;
        if (overUdp)
        {
            var udp = UdpLink.Listen(0, "key", everywhere: false)!;
            (host, guest) = (udp, UdpLink.Connect("127.0.0.1", udp.Port, "key"));
        }
        else
        {
            var memory = new MemoryLink();
            (host, guest) = (memory, memory.Join());
        }

        if (isRough)
            guest = new RoughLink(guest, new LinkTrouble(Delay: 5, Jitter: 10, Loss: 0.2f));

        var heard = new List<(int Message, int Size)>();
        string? cause = null;
        host.Received += (from, message, content) =>
        {
            heard.Add((message, content.Length));
            from.Send(7, [1]);
        };
        host.Disconnected += (_, told) => cause = told;
        int answers = 0;
        guest.Received += (_, message, _) => answers += message == 7 ? 1 : 0;
        guest.Connected += server =>
        {
            for (ushort message = 1; message <= 50; message++)
                server.Send(message, new byte[message * 100]); // the large ones need several packets
        };

        using (host)
        {
            using (guest)
            {
                Poll(() => answers == 50);
                Assert.Equal(Enumerable.Range(1, 50).Select(message => (message, message * 100)), heard);
            }

            Poll(() => cause != null);
        }

        void Poll(Func<bool> isDone)
        {
            for (int round = 0; !isDone(); round++)
            {
                Assert.True(round < 2000, "It never comes.");
                host.Poll();
                guest.Poll();
                Thread.Sleep(overUdp || isRough ? 1 : 0);
            }
        }
    }

    /// <summary>The player goes to another one in the middle of a match. Whoever knows his pass there can do all that he can.</summary>
    [Fact]
    public void AServiceHearsOnlyItsOwnPass()
    {
        using var game = new HeadlessHost();
        using var host = UdpLink.Listen(0, RoomGreeting.Key, everywhere: false)!;
        var heard = new List<string>();
        host.Received += (_, message, content) =>
        {
            if (message == (ushort)RoomMessage.Pass && WireSending.TryRead<RoomPass>(content, out var told))
                heard.Add(told.Pass);
        };
        ServiceAddress.Set("http://127.0.0.1:1/", host.Port);
        ServiceAddress.Pass = "first";
        using var seat = RoomSeats.AtService();
        Poll(() => heard.Count > 0, 2000);
        ServiceAddress.Set("http://another/");
        ServiceAddress.Pass = "second";
        Poll(() => heard.Count > 1, 200);
        Assert.Equal(["first"], heard);

        void Poll(Func<bool> isDone, int rounds)
        {
            for (int round = 0; round < rounds && !isDone(); round++)
            {
                host.Poll();
                seat.Poll();
                seat.Flush();
                Thread.Sleep(1);
            }
        }
    }

    [Fact]
    public void StrangersAndSecondHostsAreRefused()
    {
        using var host = UdpLink.Listen(0, "key", everywhere: false)!;
        Assert.Null(UdpLink.Listen(host.Port, "key", everywhere: false));
        using var stranger = UdpLink.Connect("127.0.0.1", host.Port, "other");
        string? cause = null;
        stranger.Disconnected += (_, told) => cause = told;
        for (int round = 0; cause == null && round < 2000; round++)
        {
            host.Poll();
            stranger.Poll();
            Thread.Sleep(1);
        }

        Assert.NotNull(cause);
        Assert.Empty(host.Peers);
    }
}
