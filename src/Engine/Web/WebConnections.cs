using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>Fetches answers from servers and files, on workers. Ends with its run, and all calls with it.</summary>
internal sealed class WebConnections
{
    private readonly HttpClient client = new(new SocketsHttpHandler
    {
        PooledConnectionLifetime = TimeSpan.FromMinutes(5), // else a server that moved would never be found again
        Proxy = new UsualProxy(),
        ConnectCallback = Connect
    })
    {
        Timeout = Timeout.InfiniteTimeSpan // each call has its own limit
    };

    public WebConnections()
    {
        client.DefaultRequestHeaders.UserAgent.ParseAdd($"Kerbline/{Application.Version}");
        Host.Here.Ended += client.Dispose;
    }

    /// <param name="report">Hears the share of the answer that has arrived, on a worker.</param>
    public async Task<WebAnswer> Fetch(WebRequest request, Uri address, Action<float> report, CancellationToken stop)
    {
        if (address.IsFile)
            return await ReadFile(address.LocalPath, request, report, stop).ConfigureAwait(false);

        using var message = Message(request, address);
        using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
        using var stream = await response.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        byte[] body = await ReadAll(stream, response.Content.Headers.ContentLength, request.SizeLimit, report, stop)
            .ConfigureAwait(false);
        return new WebAnswer((int)response.StatusCode, body) { From = response.RequestMessage?.RequestUri };
    }

    /// <summary>
    /// To IPv4 addresses first: services of players have no others. The name of a home often leads to an IPv6 address as well, where its router lets
    /// everybody knock in vain.
    /// </summary>
    private static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken stop)
    {
        var (host, port) = (context.DnsEndPoint.Host, context.DnsEndPoint.Port);
        var addresses = await Dns.GetHostAddressesAsync(host, stop).ConfigureAwait(false);
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync([.. addresses.OrderBy(address => address.AddressFamily)], port, stop).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static HttpRequestMessage Message(WebRequest request, Uri address)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), address);
        if (request.Body.Length > 0)
            message.Content = new ByteArrayContent(request.Body);

        foreach (var (name, value) in request.Headers)
        {
            // Headers that speak of the body belong to it; the library refuses them elsewhere.
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        return message;
    }

    private static async Task<byte[]> ReadAll(
        Stream stream, long? length, int limit, Action<float> report, CancellationToken stop)
    {
        var body = new MemoryStream();
        var piece = new byte[32 * 1024];
        while (await stream.ReadAsync(piece, stop).ConfigureAwait(false) is > 0 and int count)
        {
            if (body.Length + count > limit)
                throw new IOException($"The answer is longer than {limit} bytes.");

            body.Write(piece, 0, count);
            if (length > 0)
                report((float)body.Length / length.Value);
        }

        return body.ToArray();
    }

    private static async Task<WebAnswer> ReadFile(string path, WebRequest request, Action<float> report, CancellationToken stop)
    {
        if (!request.MayBeFile)
            throw new IOException("This address leads to a file, not to a server.");

        if (!File.Exists(path))
            return new WebAnswer(404, []);

        using var file = File.OpenRead(path);
        return new WebAnswer(200, await ReadAll(file, file.Length, request.SizeLimit, report, stop).ConfigureAwait(false));
    }

    /// <summary>
    /// The computer's own choice, but never for what runs on it or stands beside it: no proxy finds the game's own service, nor perhaps that of a friend
    /// in the same house. Lists of exceptions often name networks, which the system's choice does not understand.
    /// </summary>
    private sealed class UsualProxy : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || IsNear(host.Host) || HttpClient.DefaultProxy.IsBypassed(host);

        private static bool IsNear(string host) => IPAddress.TryParse(host, out var number)
            ? number.GetAddressBytes() is [10, _, _, _] or [192, 168, _, _] or [169, 254, _, _] or [172, >= 16 and < 32, _, _]
            : !host.Contains('.');
    }
}
