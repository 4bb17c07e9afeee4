using Velmorin;
using VirovovIror.Traffic;

namespace VirovovIror.UI;

/// <summary>
/// The next turns of the player's way, one in each row, then its end. Crossings one after the other that are passed straight on
/// share a row. The way into a yard is a turn like others. Empty without a way.
/// </summary>
public class GPSHUDDirection : Behaviour
{
    /// <summary>Metres behind the begin of a junction where the player knows that turn, and wants to hear of the next.</summary>
    private const float passed = 10;

    private SmartProperty<bool> _invertedCameraProperty = new(false);
    private TrafficGPS? _trafficGPS;
    private float[] ways = [];

    /// <summary>In order.</summary>
    public GPSDirectionEntry[] gpsDirectionEntries = [];

    /// <summary>The picture is mirrored, and so are left and right.</summary>
    public bool cameraInverted;

    /// <summary>Rows in use.</summary>
    public int Count { get; private set; }

    public event Action? Changed;

    public void Invert(bool value)
    {
        cameraInverted = value;
        UpdateDirections();
    }

    public void UpdateDirections()
    {
        Count = 0;
        var last = Direction.None;
        var turns = _trafficGPS.Alive()?.Line.Turns ?? [];
        float progress = _trafficGPS.Alive()?.Progress ?? 0;
        for (int i = 0; i < turns.Count && Count < gpsDirectionEntries.Length; i++)
        {
            var turn = Mirrored(turns[i].Direction);
            bool isDone = turn != Direction.None && turns[i].Way < progress - passed;
            if (isDone || turn == Direction.Straight && last == Direction.Straight)
                continue;

            last = turn;
            ways[Count] = turns[i].Way;
            gpsDirectionEntries[Count].Object.Active = true;
            gpsDirectionEntries[Count++].SetInfo(turn, turn == Direction.None ? End(_trafficGPS!) : turns[i].Street, _trafficGPS!.EndsAtHalt);
        }

        for (int i = Count; i < gpsDirectionEntries.Length; i++)
            gpsDirectionEntries[i].Object.Active = false;

        ShowDistances();
        Changed?.Invoke();
    }

    protected override void Started()
    {
        ways = new float[gpsDirectionEntries.Length];
        _invertedCameraProperty = PropertyKeys.InvertCamera.Property;
        _invertedCameraProperty.ValueChanged += Invert;
        cameraInverted = _invertedCameraProperty.Value;
        _trafficGPS = TrafficGPS.Instance;
        _trafficGPS?.pathChanged += UpdateDirections;
        UpdateDirections();
    }

    protected override void Destroyed()
    {
        _invertedCameraProperty.ValueChanged -= Invert;
        _trafficGPS.Alive()?.pathChanged -= UpdateDirections;
    }

    protected override void Frame() => ShowDistances();

    private void ShowDistances()
    {
        float progress = _trafficGPS.Alive()?.Progress ?? 0;
        if (Count > 1 && ways[0] < progress - passed)
        {
            UpdateDirections();
            return;
        }

        for (int i = 0; i < Count; i++)
        {
            if (i == Count - 1 && HaltDistance.Now(ways[i] - progress) is { } toHalt)
                gpsDirectionEntries[i].SetDistance(toHalt, isHalt: true);
            else
                gpsDirectionEntries[i].SetDistance(ways[i] - progress);
        }
    }

    /// <summary>That one backs in there matters more than the name of the place, and has to be known before it is too late to drive past.</summary>
    private static string End(TrafficGPS guide) => guide.EndsBackwards ? GPSDirectionEntry.BACKWARDS_KEY_NAME : guide.EndsAt;

    private Direction Mirrored(Direction direction) => direction switch
    {
        Direction.Left when cameraInverted => Direction.Right,
        Direction.Right when cameraInverted => Direction.Left,
        _ => direction,
    };
}
