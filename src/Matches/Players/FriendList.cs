using Velmorin.Hosting;

namespace OBRIN;

/// <summary>The player's friends, as the service said last.</summary>
public static class FriendList
{
    public static IReadOnlyList<Friend> All => friends.Value;

    /// <summary>The one who waits for an answer to his challenge, or null. Older services do not say how long he does.</summary>
    public static Friend? Challenger =>
        Array.Find(friends.Value, friend => friend.challenge != null && (friend.challengeSecondsLeft == 0 || SecondsLeft(friend) > 0));

    /// <summary>In which his challenge can still be accepted.</summary>
    public static int SecondsLeft(Friend friend) => Math.Max(0, friend.challengeSecondsLeft - (int)(Clock.RealNow - heardAt.Value));

    public static event Action? Changed { add => changed.Value += value; remove => changed.Value -= value; }

    public static void Refresh() => Client.Instance?.requestQueue.Add(OBRINRequests.GetFriends(Take));

    /// <summary>Both sides have it at once.</summary>
    /// <param name="who">Number plate or id.</param>
    /// <param name="refused">Nobody has that plate, or no service answers: <see cref="Request.Refusal"/>.</param>
    public static void Add(string who, Action<string?>? refused = null) => Change(who, isOver: false, refused);

    public static void Remove(string id) => Change(id, isOver: true, null);

    private static void Change(string who, bool isOver, Action<string?>? refused)
    {
        var request = OBRINRequests.ChangeFriends(Take, who, isOver);
        request.RequestFailed += () => refused?.Invoke(request.Refusal);
        Client.Instance?.requestQueue.Add(request);
    }

    private static void Take(GetFriendsArgs answer)
    {
        (friends.Value, heardAt.Value) = (answer.friends, Clock.RealNow);
        EachHandler.Call(changed.Value);
    }

    private static readonly PerRun<Friend[]> friends = new(() => []);
    private static readonly PerRun<double> heardAt = new();
    private static readonly PerRun<Action?> changed = new();
}
