using System.Net;
using System.Net.Http;
using System.Text;
using System.Threading;
using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

public class WebCalls
{
    [Fact]
    public void LocalAnswersComeWithTheNextFrame()
    {
        using var game = new HeadlessHost();
        Web.AnswerLocally("maker.example", request => new WebAnswer(request.Body.Length == 0 ? 404 : 200, request.Body));
        var good = Web.Post("https://maker.example/x", new Dictionary<string, string> { ["a b"] = "ü&=", ["c"] = "" });
        var bad = Web.Get("https://maker.example/y");
        Assert.False(good.IsDone);
        Assert.True(Device.IsOnline);

        game.Step();
        Assert.Equal("a+b=%C3%BC%26%3D&c=", good.Result!.Text);
        Assert.Equal((404, true), (bad.Result!.Status, bad.Error != null));
    }

    [Fact]
    public void RealServersAreAskedBesideTheGame()
    {
        using var server = new SmallServer();
        using var game = new HeadlessHost();
        var good = Web.Send(new WebRequest(server.Address + "echo", "POST")
        {
            Body = Encoding.UTF8.GetBytes("hello"),
            Headers = new Dictionary<string, string> { ["Content-Type"] = "text/plain", ["X-Key"] = "42" }
        });
        var missing = Web.Get(server.Address + "missing");
        var moved = Web.Get(server.Address + "moved");
        var tooLong = Web.Send(new WebRequest(server.Address + "long") { SizeLimit = 1000 });
        var tooSlow = Web.Send(new WebRequest(server.Address + "slow") { TimeLimit = 0.2f });
        var cancelled = Web.Get(server.Address + "slow");
        var nobody = Web.Get("http://127.0.0.1:1/");
        var nonsense = Web.Get("no address");
        cancelled.Cancel();

        WebCall[] all = [good, moved, missing, tooLong, tooSlow, cancelled, nobody, nonsense];
        Wait(game, () => all.All(call => call.IsDone));

        Assert.Equal("hello text/plain 42", good.Result!.Text);
        Assert.Null(good.Error);
        Assert.Equal(server.Address + "echo", moved.Result!.From?.AbsoluteUri);
        Assert.Equal((404, "nothing here"), (missing.Result!.Status, missing.Result.Text));
        Assert.Contains("longer than 1000", tooLong.Error!.Message);
        Assert.IsType<TimeoutException>(tooSlow.Error);
        Assert.All(all[2..], call => Assert.NotNull(call.Error));
        Assert.Equal(0, nobody.Result!.Status);
    }

    /// <summary>As on a laptop from work or at school, where all goes through a proxy: services run on this computer, or on one beside it.</summary>
    [Fact]
    public void WhatRunsNearbyIsAskedDirectly()
    {
        using var server = new SmallServer();
        using var game = new HeadlessHost();
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1/");
        try
        {
            var (own, outside) = (Web.Get(server.Address + "echo"), Web.Get("http://maker.example/"));
            WebCall[] near = [.. new[] { "http://169.254.1.1:1/", "http://teacher:1/" }.Select(address => Web.Send(new WebRequest(address) { TimeLimit = 1 }))];
            Wait(game, () => own.IsDone && outside.IsDone && near.All(call => call.IsDone));
            Assert.Null(own.Error);
            Assert.Contains("127.0.0.1:1", outside.Error!.Message);
            Assert.DoesNotContain(near, call => call.Error!.Message.Contains("127.0.0.1:1", StringComparison.Ordinal));
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    /// <summary>Else a document from outside could name one of the player's, or one without an end.</summary>
    [Fact]
    public void FilesAnswerWhereTheCallerExpectsOne()
    {
        using var game = new HeadlessHost();
        Files.WriteText("song", "la");
        string song = new Uri(Path.Combine(Files.UserFolder, "song")).AbsoluteUri;
        var file = Web.Send(new WebRequest(song) { MayBeFile = true });
        var missing = Web.Send(new WebRequest(song + "s") { MayBeFile = true });
        var endless = Web.Send(new WebRequest("file:///dev/zero") { MayBeFile = true, SizeLimit = 1000 });
        var unexpected = Web.Get(song);
        Wait(game, () => file.IsDone && missing.IsDone && endless.IsDone && unexpected.IsDone);
        Assert.Equal(("la", 404, 0), (file.Result!.Text, missing.Result!.Status, unexpected.Result!.Status));
        Assert.NotNull(endless.Error);
    }

    private static void Wait(HeadlessHost game, Func<bool> isTrue)
    {
        for (int tries = 0; !isTrue() && tries < 1000; tries++)
        {
            Thread.Sleep(10);
            game.Step();
        }

        Assert.True(isTrue());
    }

    private sealed class SmallServer : IDisposable
    {
        private readonly HttpListener listener = new();

        public SmallServer()
        {
            int port = 20000 + Environment.ProcessId % 20000;
            Address = $"http://127.0.0.1:{port}/";
            listener.Prefixes.Add(Address);
            listener.Start();
            new Thread(Serve) { IsBackground = true }.Start();
        }

        public string Address { get; }

        public void Dispose() => listener.Close();

        private void Serve()
        {
            try
            {
                while (true)
                    Answer(listener.GetContext());
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                // The test is over.
            }
        }

        private static void Answer(HttpListenerContext call)
        {
            var request = call.Request;
            string path = request.Url!.AbsolutePath;
            if (path == "/slow")
                return; // never answers

            string text = path switch
            {
                "/echo" => $"{new StreamReader(request.InputStream).ReadToEnd()} {request.ContentType} {request.Headers["X-Key"]}",
                "/long" => new string('x', 100_000),
                _ => "nothing here"
            };
            call.Response.StatusCode = path switch { "/missing" => 404, "/moved" => 301, _ => 200 };
            call.Response.RedirectLocation = path == "/moved" ? "/echo" : null;
            call.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: false);
        }
    }
}
