using System.Text.Json;
using Kerbline.Contracts;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>The player as the service knows him: signs in, and sends with his token.</summary>
internal sealed class Session
{
    private const float patience = 10; // seconds

    private string? token, address;

    public Session() => ServiceAddress.Changed += Forget;

    /// <summary>Null until the first sign-in.</summary>
    public PlayerData? Player { get; private set; }

    public bool IsSignedIn => token != null;

    /// <summary>What came with a sign-in.</summary>
    public event Action<SignInAnswer>? SignedIn;

    /// <summary>Another service knows another player behind the same key.</summary>
    public void Forget()
    {
        ServiceAddress.Pass = token = null;
        if (address != ServiceAddress.Current)
            Player = null;
    }

    /// <summary>Ask <see cref="IsSignedIn"/> afterwards.</summary>
    public IEnumerator<Wait> SignIn()
    {
        if ((address = ServiceAddress.Current) == null)
            yield break;

        var question = new SignInQuestion
        {
            key = PlayerKey.For(address),
            name = PlayerProfile.myNickname,
            country = Device.Region,
            platform = OperatingSystem.IsWindows() ? PlayerPlatform.Windows : PlayerPlatform.Unknown,
        };
        var call = Post(MatchRoads.SignIn.Path, JsonSerializer.SerializeToUtf8Bytes(question, MatchRoads.SignIn.Question));
        yield return call;
        if (call.Error != null || address != ServiceAddress.Current || Read(call.Result!.Body) is not { } answer)
            yield break;

        (token, Player) = (answer.token, answer.player);
        ServiceAddress.Pass = token;
        SignedIn?.Invoke(answer);
    }

    /// <param name="limit">Seconds.</param>
    public WebCall Post(string road, byte[] body, float limit = patience)
    {
        var headers = new Dictionary<string, string> { ["Content-Type"] = "application/json" };
        if (token != null)
            headers["Authorization"] = "Bearer " + token;

        return Web.Send(new WebRequest(ServiceAddress.Current + road, "POST") { Headers = headers, Body = body, TimeLimit = limit });
    }

    /// <summary>Null when nobody has answered, or nothing that our service says.</summary>
    public string? RefusalIn(WebAnswer? answer)
    {
        if (answer is not { Status: >= 400, Body.Length: > 0 })
            return null;

        try
        {
            var code = JsonSerializer.Deserialize(answer.Body, Wire.Default.Refusal)?.Code;
            return code is null or "" or Refusal.Broken ? null : code; // what is broken may work again
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Null: whoever answers at that address is no service of ours.</summary>
    private static SignInAnswer? Read(byte[] body)
    {
        try
        {
            return JsonSerializer.Deserialize(body, MatchRoads.SignIn.Answer);
        }
        catch (JsonException error)
        {
            Log.WarningFormat("Nobody is signed in, the answer cannot be read: {0}", error.Message);
            return null;
        }
    }
}
