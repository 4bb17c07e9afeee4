using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Kerbline.Contracts;

namespace Kerbline.Measure.Crowd;

/// <summary>
/// The way of some players to the service. They come from an address of their own, as families do, so the service's limits hold for them
/// as for everybody.
/// </summary>
/// <param name="number">Of the family.</param>
/// <param name="port">Of the service, on this computer.</param>
/// <param name="lost">Share of answers that never arrive: the service has done what it was asked for, and nobody hears of it.</param>
internal sealed class CrowdWeb(int number, int port, double lost) : IDisposable
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private readonly HttpClient web = new(new SocketsHttpHandler
    {
        ConnectCallback = async (_, stop) =>
        {
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            try
            {
                socket.Bind(new IPEndPoint(new IPAddress([127, 1, (byte)(number / 250), (byte)(number % 250 + 1)]), 0));
                await socket.ConnectAsync(IPAddress.Loopback, port, stop);
                return new NetworkStream(socket, ownsSocket: true);
            }
            catch
            {
                socket.Dispose();
                throw;
            }
        },
    })
    { BaseAddress = new Uri($"http://127.0.0.1:{port}/"), Timeout = patience };

    /// <summary>Null: no answer has arrived.</summary>
    public async Task<CrowdAnswer<TAnswer>?> Ask<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question, string? token)
        where TAnswer : class
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, road.Path)
        {
            Content = new ByteArrayContent(JsonSerializer.SerializeToUtf8Bytes(question, road.Question)),
        };
        if (token != null)
            message.Headers.Authorization = new("Bearer", token);

        try
        {
            using var reply = await web.SendAsync(message);
            byte[] body = await reply.Content.ReadAsByteArrayAsync();
            if (Random.Shared.NextDouble() < lost)
                return null;

            return reply.IsSuccessStatusCode
                ? new CrowdAnswer<TAnswer>(JsonSerializer.Deserialize(body, road.Answer), null)
                : new CrowdAnswer<TAnswer>(null, JsonSerializer.Deserialize(body, Wire.Default.Refusal)!.Code);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or JsonException)
        {
            return null;
        }
    }

    public void Dispose() => web.Dispose();
}

/// <param name="Refusal">Why there is no value.</param>
internal sealed record CrowdAnswer<T>(T? Value, string? Refusal) where T : class;
