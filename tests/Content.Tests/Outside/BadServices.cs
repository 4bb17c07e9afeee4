using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using Kerbline.Engine.Hosting;
using PM;
using TarvoStore;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>Whatever a service does with the configuration, the player has his menu at the same moment, and his coins.</summary>
public sealed class BadServices
{
    private const string absurd =
        """
        <config><ADS_CAMPAIGN>player</ADS_CAMPAIGN><PM_PROVIDER_INIT_TIME>NaN</PM_PROVIDER_INIT_TIME><PM_VIDEO_DELAY>-1e30</PM_VIDEO_DELAY>
        <CURRENCY_INITIAL_AMOUNT_COINS>-5</CURRENCY_INITIAL_AMOUNT_COINS><UNIT_TO_KM>0</UNIT_TO_KM><PM_TIERS>]</PM_TIERS>
        <PM_EXCLUDE_PROVIDERS>;;;OWN;</PM_EXCLUDE_PROVIDERS><VIDEO_VARIANT_freeCoins>999999999-%$#*</VIDEO_VARIANT_freeCoins></config>
        """;

    [Fact]
    public void NeverKeepThePlayerFromHisMenu()
    {
        int usual = FramesToMenu(null);
        Assert.Equal(usual, FramesToMenu("http://127.0.0.1:9/")); // nobody is there
        Assert.Equal(usual, FramesToMenu(Serve(static _ => Thread.Sleep(Timeout.Infinite))));
        Assert.Equal(usual, FramesToMenu(Serve(static stream => Answer(stream, absurd, absurd.Length)), "0"));
        Assert.Equal(usual, FramesToMenu(Serve(static stream =>
        {
            Answer(stream, "<config>", int.MaxValue);
            byte[] more = Encoding.ASCII.GetBytes(string.Concat(Enumerable.Repeat("<a>1</a>", 10_000)));
            while (true)
                stream.Write(more);
        })));
    }

    private static int FramesToMenu(string? service, string unit = "")
    {
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                Core.InitializationSucceeded += () => ConfigurationDocuments.UseService(service);
                GameStart.Begin(new StartChoice());
            }
        });
        int frames = 0;
        for (; Core.UI?.GetWindow<NewMenuWindow>() is not { IsVisible: true }; frames++)
        {
            Assert.True(frames < 10_000);
            game.Step();
        }

        for (int patience = 0; patience < 500 && PluginManager.GetRemoteParameter("UNIT_TO_KM") != unit; patience++)
        {
            Thread.Sleep(10); // the network needs real time
            game.Step();
        }

        game.StepSeconds(3);
        Assert.Equal(unit, PluginManager.GetRemoteParameter("UNIT_TO_KM"));
        Assert.Equal(0, Core.Store.GetCurrencyCount(StoreKeys.Coins));
        return frames;
    }

    /// <summary>Until the test ends, each caller is treated the same way.</summary>
    private static string Serve(Action<NetworkStream> treat)
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        new Thread(() =>
        {
            while (true)
            {
                var caller = listener.AcceptTcpClient();
                new Thread(() =>
                {
                    try
                    {
                        treat(caller.GetStream());
                        caller.Dispose();
                    }
                    catch (IOException)
                    {
                        // He has had enough.
                    }
                })
                { IsBackground = true }.Start();
            }
        })
        { IsBackground = true }.Start();
        return $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";
    }

    private static void Answer(NetworkStream stream, string text, int length)
    {
        _ = stream.Read(new byte[10_000]);
        stream.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {length}\r\n\r\n{text}"));
    }
}
