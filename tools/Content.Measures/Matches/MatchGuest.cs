using Kerbline.Content.Vehicles.Driving;
using Kerbline.Contracts.Rooms;
using Velmorin.Networking;
using Velmorin.Networking.Rooms;
using VirovovIror.Multiplayer;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Matches;

/// <summary>
/// A player without a game of his own: he says all that a real one says. His car moves along the lanes, he takes trophies, hoots, looks at his
/// pause screen, goes home after some minutes and comes again.
/// </summary>
internal sealed class MatchGuest(Func<IRoomClient> take, Chance chance) : IDisposable
{
    /// <summary>Metres a second, and from how far away he sees a thing of the street or takes a trophy.</summary>
    private const float pace = 10, sight = 80, reach = 25;

    private const float stateInterval = 0.1f;

    private readonly LaneWay way = new();
    private readonly WireWriter writer = new();
    private IRoomClient? seat;
    private string vehicle = "";
    private Vector3 place;
    private float rest, stay, untilState, untilLook, untilDriving;
    private bool isDriving, isAway;
    private int points;

    /// <summary>How often he has come into the match, and how many trophies he has taken.</summary>
    public int Visits { get; private set; }

    public int Trophies { get; private set; }

    public void Advance(float seconds)
    {
        if (seat == null)
        {
            if ((rest -= seconds) <= 0)
                Enter();

            return;
        }

        seat.Poll();
        if (seat is not { OwnNumber: > 0 } || seat.RoomProperties.GetValueOrDefault(MultiplayerModule.MissionPackKey) == null)
            return;

        if ((stay -= seconds) <= 0)
        {
            Dispose();
            return;
        }

        if (!isDriving)
        {
            if ((untilDriving -= seconds) <= 0)
                Begin(seat);

            return;
        }

        if (!isAway)
            Move(pace * seconds);

        if ((untilState -= seconds) <= 0)
        {
            untilState += stateInterval;
            TellState(seat);
        }

        if ((untilLook -= seconds) <= 0)
        {
            untilLook = 1;
            LookRound(seat);
        }
    }

    /// <summary>As if his car had hit that of the game.</summary>
    /// <param name="impulse">Newton seconds.</param>
    public void Push(Vector3 impulse)
    {
        if (MultiplayerModule.GetLocalCar() is { } car)
            Say(MultiplayerMessageType.CollisionMessage, new Vector3(View, car.view.viewID, 0), impulse, car.Transform.Position);
    }

    /// <summary>Whatever he likes, true or not.</summary>
    public void Say(int code, object? value1, object? value2, object? value3) => seat?.Call(0, "MessageRecived", code, value1, value2, value3);

    public void Dispose()
    {
        seat?.Dispose();
        (seat, isDriving, rest) = (null, false, chance.Range(3f, 30f));
    }

    /// <summary>With it he meets the game that runs here.</summary>
    public static RoomGreeting Greeting => new(MultiplayerModule.multiplayerData.photonAppID,
        $"{MultiplayerModule.UniqueConnectionName},{MultiplayerModule.multiplayerVersion},{Networking.networkingVersion}", "none");

    /// <summary>Of his car.</summary>
    public int View => seat!.OwnNumber * 1000 + 2;

    private void Enter()
    {
        var client = seat = take();
        (isDriving, isAway, points, untilDriving, stay) = (false, false, 0, 3, chance.Range(90f, 1200f));
        client.Welcomed += () => client.Wish(new RoomWish(
            RoomWishKind.Random, "", "", "", Networking.defaultMaxPlayers, true, new Dictionary<string, object?>(), []));
        client.Refused += _ => Dispose(); // the room is closed while its master loads, or full
        client.Lost += _ => Dispose();
        client.Called += Answer;
        client.Greet(Greeting);
    }

    private void Begin(IRoomClient room)
    {
        var lanes = MultiplayerSpawnHelper.GetSpawnPoints();
        if (lanes.Count == 0)
            return;

        place = chance.Pick<TrafficPointData>(lanes.ToArray()).cachedGlobalPosition;
        way.Take(place);
        vehicle = chance.Pick<string>(VehicleTemplates.Ids.ToArray());
        (string, object)[] properties =
        [
            ("#Name", $"Guest {room.OwnNumber}"), ("#Vehicle", vehicle), ("#Rank", 5), ("#SpawnIndex", 1),
            ("#LevelLoaded", true), ("#Started", true), ("#Score", 0)
        ];
        foreach (var (name, value) in properties)
            room.SetProperty(room.OwnNumber, name, value);

        room.SetGroup(10, true);
        room.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(vehicle), place, Quaternion.Identity, View);
        isDriving = true;
        Visits++;
    }

    private void Move(float metres)
    {
        while (metres > 0 && way.Next is { } next)
        {
            float distance = Vector3.Distance(place, next);
            if (distance > metres)
            {
                place += (next - place) * (metres / distance);
                return;
            }

            (place, metres) = (next, metres - distance);
            way.GoOn();
        }

        if (way.Next == null)
            way.Take(place);
    }

    private void TellState(IRoomClient room)
    {
        var direction = way.Next is { } next && next != place ? Vector3.Normalize(next - place) : Vector3.UnitZ;
        writer.Clear().Float(Networking.timestamp);
        writer.Vector(place);
        writer.Turn(Maths.LookAlong(direction));
        writer.Vector(isAway ? Vector3.Zero : direction * pace);
        writer.Vector(Vector3.Zero);
        room.SendState(View, 10, writer.Content);
    }

    /// <summary>Once a second.</summary>
    private void LookRound(IRoomClient room)
    {
        foreach (var trophy in MultiplayerTrophyManager.Instance?.Trophies ?? [])
        {
            if (!trophy.IsShown || Vector3.Distance(trophy.position, place) > reach)
                continue;

            Trophies++;
            room.Call(0, "MessageRecived", MultiplayerMessageType.TrophyCollected, trophy.view.viewID, null, null);
            room.SetProperty(room.OwnNumber, "#Score", points += 100);
            break;
        }

        if (chance.Happens(0.02f))
            room.Call(0, "MessageRecived", MultiplayerMessageType.PlayerHornMessage, View, null, null);

        if (chance.Happens(isAway ? 0.2f : 0.01f))
            room.Call(0, "MessageRecived", MultiplayerMessageType.PlayerPauseMessage, View, isAway = !isAway, null);

        room.Call(0, "RecivedInput", chance.Range(0, 64), Networking.timestamp + 0.1f);
    }

    /// <summary>The master asks who sees a thing; or he is the master himself, and somebody comes.</summary>
    private void Answer(int from, string method, object?[] values)
    {
        if (method == "SyncRequestRecived")
            seat?.Call(from, "SyncRequestResponceRecived");

        if (method != "MessageRecived" || values is not [MultiplayerMessageType.TestVisibility, int view, ..] || !isDriving)
            return;

        bool sees = MultiplayerModule.trafficCars.Any(car => car.IsAlive && car.view.viewID == view && Vector3.Distance(car.Transform.Position, place) < sight);
        seat?.Call(0, "MessageRecived", MultiplayerMessageType.VisibilityChanged, view, sees, null);
    }
}
