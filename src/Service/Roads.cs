using System.Text.Json;
using Kerbline.Contracts;
using Kerbline.Service.Players;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Kerbline.Service;

/// <summary>
/// All questions that the service answers. Answers may be made on several threads at once. What they throw becomes a refusal and
/// a line in the log, never an end of the service.
/// </summary>
public sealed class Roads(Sessions sessions, Action<string> log)
{
    /// <summary>Each is told once a minute: without its database every question fails in the same way.</summary>
    private readonly Pace troubles = new(1, 1 / 60.0, TimeProvider.System);

    private readonly List<(RoadPattern Pattern, Func<Call, Task<Reply>> Answer)> all = [];

    /// <param name="pattern">Such as "geo/me" or "consent/{app}/{user}"; "{file*}" at the end takes all that follows.</param>
    public void Get(string pattern, Func<Call, Task<Reply>> answer) => all.Add((new RoadPattern("GET", pattern), answer));

    public void Get(string pattern, Func<Call, Reply> answer) => Get(pattern, call => Task.FromResult(answer(call)));

    /// <summary>Fields of a form stand in <see cref="Call.Fields"/>.</summary>
    public void Post(string pattern, Func<Call, Task<Reply>> answer) => all.Add((new RoadPattern("POST", pattern), answer));

    /// <summary>Only for players who have signed in. The service knows who asks; the question never says it.</summary>
    /// <param name="answer">Gets the id of the player, his question and the call.</param>
    public void Answer<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, Func<string, TQuestion, Call, Task<TAnswer>> answer) =>
        Post(road.Path, async call =>
        {
            string player = await sessions.PlayerOf(call.Token) ?? throw new RefusedException(Refusal.NotSignedIn, 401);
            return Reply.Json(await answer(player, Read(road, call), call), road.Answer);
        });

    /// <summary>For anybody.</summary>
    public void AnswerAll<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, Func<TQuestion, Call, Task<TAnswer>> answer) =>
        Post(road.Path, async call => Reply.Json(await answer(Read(road, call), call), road.Answer));

    /// <summary>Never throws.</summary>
    public async Task<Reply> Answer(Call call)
    {
        try
        {
            foreach (var (pattern, answer) in all)
            {
                if (pattern.Match(call) is { } matched)
                    return await answer(matched);
            }

            return Reply.Refuse(Refusal.NotFound, 404);
        }
        catch (RefusedException refusal)
        {
            return Reply.Refuse(refusal.Code, refusal.Status);
        }
        catch (PostgresException error) when (error.SqlState == PostgresErrorCodes.CharacterNotInRepertoire)
        {
            return Reply.Refuse(Refusal.BadQuestion, 400); // a sign that is none, such as the one with the number 0
        }
        catch (OperationCanceledException) when (call.Gone.IsCancellationRequested)
        {
            return Reply.Refuse(Refusal.Broken, 503);
        }
        catch (Exception error)
        {
            if (error is SqliteException)
                SqliteConnection.ClearAllPools(); // its disk may have gone and come back: the next question opens the file anew

            if (troubles.Allows(error.Message))
                log($"{call.Method} {call.Path} failed: {error}");

            return Reply.Refuse(Refusal.Broken, 500);
        }
    }

    private static TQuestion Read<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, Call call)
    {
        try
        {
            return JsonSerializer.Deserialize(call.Body, road.Question) ?? throw new RefusedException(Refusal.BadQuestion);
        }
        catch (JsonException)
        {
            throw new RefusedException(Refusal.BadQuestion);
        }
    }
}
