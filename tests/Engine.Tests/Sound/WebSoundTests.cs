using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Sound;

namespace Kerbline.Engine.Tests.Sound;

/// <summary>A station on this computer, and how a listener hears it or does not.</summary>
public sealed class WebSoundTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly TcpListener station = new(IPAddress.Loopback, 0);

    public WebSoundTests() => station.Start();

    public void Dispose()
    {
        station.Stop();
        host.Dispose();
    }

    [Theory]
    [InlineData("http://radio.test/live", true)]
    [InlineData("https://radio.test:8000/live.ogg", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("ftp://radio.test/live", false)]
    [InlineData("live.mp3", false)]
    [InlineData("", false)]
    public void OnlyAddressesOfTheWebAreOpened(string address, bool isFine)
    {
        Assert.Equal(isFine, WebSound.Accepts(address));
        if (!isFine)
            Assert.Throws<ArgumentException>(() => new WebSound(address));
    }

    [Fact]
    public void AStationIsHeardUntilItsProgrammeEnds()
    {
        var sound = Listen("audio/mpeg", [.. Enumerable.Repeat(SilentFrame(), 200).SelectMany(frame => frame)]); // five seconds
        Assert.True(WaitFor(() => sound.Clip != null), sound.Problem);
        Assert.Equal(44100, sound.Clip!.Rate);
        Assert.InRange(SecondsOf(sound), 4.5, 5.5);
    }

    [Fact]
    public void SongsOfAStationFollowEachOther()
    {
        byte[] song = StrangeSounds.Join(StrangeSounds.Pages()); // half a second
        var sound = Listen("application/ogg", [.. song, .. song, .. song]);
        Assert.True(WaitFor(() => sound.Clip != null), sound.Problem);
        Assert.InRange(SecondsOf(sound), 1.4, 1.6);
    }

    [Theory]
    [InlineData("text/html", "<html>")]
    [InlineData("audio/mpeg", "")]
    [InlineData("audio/mpeg", "This is no music at all.")]
    [InlineData("application/ogg", "Neither is this.")]
    public void WhatIsNoSoundIsToldAsAProblem(string kind, string body)
    {
        var sound = Listen(kind, Encoding.ASCII.GetBytes(body));
        Assert.True(WaitFor(() => sound.Problem != null));
        Assert.NotEqual("", sound.Problem);
    }

    [Fact]
    public void AMissingStationCostsNoFrame()
    {
        int port = ((IPEndPoint)station.LocalEndpoint).Port;
        station.Stop();
        var watch = System.Diagnostics.Stopwatch.StartNew();
        var sound = new WebSound($"http://127.0.0.1:{port}/");
        Assert.InRange(watch.ElapsedMilliseconds, 0, 500);
        Assert.True(WaitFor(() => sound.Problem != null));
        Assert.Null(sound.Clip);
    }

    private WebSound Listen(string kind, byte[] body)
    {
        new Thread(() =>
        {
            using var client = station.AcceptTcpClient();
            using var stream = client.GetStream();
            _ = stream.Read(new byte[4096]);
            stream.Write(Encoding.ASCII.GetBytes($"HTTP/1.0 200 OK\r\nContent-Type: {kind}\r\n\r\n"));
            stream.Write(body);
        })
        { IsBackground = true }.Start();
        return new WebSound($"http://127.0.0.1:{((IPEndPoint)station.LocalEndpoint).Port}/live");
    }

    private static double SecondsOf(WebSound sound)
    {
        Assert.True(WaitFor(() => sound.Problem != null));
        var head = sound.Clip!.Open(0);
        head.Step = 1;
        float[] buffer = new float[2 * 4410];
        int heard = 0;
        for (int count = buffer.Length / 2; count == buffer.Length / 2; heard += count)
            count = sound.Clip.Read(ref head, buffer);

        return (double)heard / sound.Clip.Rate;
    }

    /// <summary>MPEG 1 layer 3, 128 kbit/s, 44,100 samples a second, stereo; nothing to hear.</summary>
    private static byte[] SilentFrame()
    {
        byte[] frame = new byte[417];
        (frame[0], frame[1], frame[2]) = (0xFF, 0xFB, 0x90);
        return frame;
    }

    private static bool WaitFor(Func<bool> condition) => SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(20));
}
