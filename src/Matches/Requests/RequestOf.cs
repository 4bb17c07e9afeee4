using System.Text.Json;
using Kerbline.Contracts;

namespace OBRIN;

/// <summary>
/// Asks along a road. A session that is over is begun anew, and a service that does not answer is asked again after a while.
/// </summary>
public sealed class Request<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question, Action<TAnswer>? success) : Request
{
    internal override IEnumerator<Wait> Send(Session session)
    {
        for (int attempt = 1; attempt <= MostTries && !IsCancelled; attempt++)
        {
            if (!session.IsSignedIn)
                yield return Wait.For(session.SignIn());

            var call = session.Post(road.Path, JsonSerializer.SerializeToUtf8Bytes(question, road.Question));
            yield return call;
            if (call.Error == null)
            {
                Take(call.Result!.Body);
                yield break;
            }

            Refusal = session.RefusalIn(call.Result);
            if (Refusal == Kerbline.Contracts.Refusal.NotSignedIn)
                session.Forget();
            else if (Refusal != null)
                break;
            else if (attempt < MostTries)
                yield return Wait.RealSeconds(attempt);
        }

        Fail();
    }

    private void Take(byte[] body)
    {
        TAnswer answer;
        try
        {
            answer = JsonSerializer.Deserialize(body, road.Answer) ?? throw new JsonException("The answer is empty.");
        }
        catch (JsonException error)
        {
            Log.ErrorFormat("The answer to {0} cannot be read: {1}", road.Path, error.Message);
            Fail();
            return;
        }

        if (!IsCancelled)
            success?.Invoke(answer);
    }
}
