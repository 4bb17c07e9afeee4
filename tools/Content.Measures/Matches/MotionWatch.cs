using VirovovIror.Multiplayer;

namespace Kerbline.Content.Measures.Matches;

/// <summary>Looks in each frame at how evenly the cars of other players move here.</summary>
internal sealed class MotionWatch
{
    /// <summary>Times its speed that a car may cover where it makes up for a delay.</summary>
    private const float hurry = 1.6f;

    /// <summary>m/s from which on a car must not stand still for a frame.</summary>
    private const float fast = 4;

    /// <summary>Seconds of one frame after which this program itself makes up for lost time, and how long that takes at most.</summary>
    private const float longFrame = 0.08f, recovery = 1;

    private readonly Dictionary<int, (Vector3 Place, float Speed)> last = [];
    private float untilEven;

    /// <summary>Metres.</summary>
    public float WorstJump { get; private set; }

    /// <summary>Frames of driving cars, and those among them in which one stood.</summary>
    public int Frames { get; private set; }

    public int Hitches { get; private set; }

    public void Look(float seconds)
    {
        untilEven = seconds > longFrame ? recovery : untilEven - seconds;
        foreach (var car in MultiplayerModule.cars)
        {
            if (!car.IsAlive || car.view.isMine)
                continue;

            if (!car.PositionSynchronized)
            {
                last.Remove(car.view.viewID); // its driver has had it put elsewhere
                continue;
            }

            var place = car.Transform.Position;
            float speed = car.velocity.Length();
            if (untilEven <= 0 && last.TryGetValue(car.view.viewID, out var before))
                Compare(Vector3.Distance(place, before.Place), MathF.Max(speed, before.Speed) * seconds, speed);

            last[car.view.viewID] = (place, speed);
        }
    }

    private void Compare(float way, float expected, float speed)
    {
        WorstJump = MathF.Max(WorstJump, way - hurry * expected);
        if (speed < fast)
            return;

        Frames++;
        Hitches += way < 0.2f * expected ? 1 : 0;
    }
}
