using System.Text.Json;
using Kerbline.Contracts;

namespace OBRIN;

/// <summary>Always has one question for messages open, beside the request queue, so that they arrive at once.</summary>
internal sealed class MessageChannel(Session session)
{
    private const float shortestPause = 1, longestPause = 60; // seconds after a failure; doubles

    private readonly HashSet<long> seen = [];

    public IEnumerator<Wait> Listen()
    {
        float pause = shortestPause;
        while (true)
        {
            if (!session.IsSignedIn)
                yield return Wait.For(session.SignIn());

            long[] told = Prefs.CannotSave ? [] : [.. seen]; // a gift that only lies in memory may still get lost
            var question = new MessagesQuestion { seen = told };
            var call = session.Post(
                MatchRoads.Messages.Path, JsonSerializer.SerializeToUtf8Bytes(question, MatchRoads.Messages.Question),
                MessagesQuestion.Patience + 10);
            yield return call;
            if (call.Error == null && Read(call.Result!.Body) is { } messages)
            {
                // Those that the service knows as seen do not come again.
                seen.ExceptWith(told);
                foreach (var message in messages.Where(message => !told.Contains(message.id) && seen.Add(message.id)))
                    MessageManager.Take(message);

                pause = shortestPause;
                yield return Prefs.CannotSave ? Wait.RealSeconds(shortestPause) : Wait.Frame;
                continue;
            }

            if (session.RefusalIn(call.Result) == Refusal.NotSignedIn)
                session.Forget();

            yield return Wait.RealSeconds(pause);
            pause = Math.Min(pause * 2, longestPause);
        }
    }

    private static Message[]? Read(byte[] body)
    {
        try
        {
            return JsonSerializer.Deserialize(body, MatchRoads.Messages.Answer)?.messages;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
