using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace VirovovIror.Traffic;

/// <summary>Notices that the player has left his way, and reports it: once, and not again in the next seconds.</summary>
internal sealed class MissedRoad(IReadOnlyList<TrafficLineGroup> route)
{
    /// <summary>Seconds of level time without another word.</summary>
    private const float pause = 5;

    /// <summary>Whoever comes to one of the next lanes of his way on another road has missed nothing.</summary>
    private const int lanesAhead = 4;

    private float last;

    /// <summary>He was told on this way, and may turn round.</summary>
    private bool wasTold;

    public void KeepIn(SettingsRecorder memory) => memory.Remember(() => (last, wasTold), then => (last, wasTold) = then);

    /// <summary>The way is a new one from now on.</summary>
    public void Forgive() => (last, wasTold) = (GameManager.Instance?.ElapsedTime ?? 0, false);

    /// <summary>To be told before the way is planned anew.</summary>
    /// <param name="from">Where he was; null: on no road.</param>
    /// <param name="to">The lane he has come to.</param>
    public void Judge(TrafficLineGroup? from, TrafficLineGroup to)
    {
        if (from == null || from == to || to.Disabled || TrafficUtils.IsNeighbor(from, to) || IsOnTheWay(to))
            return;

        if (from.WayBack == route[1] || wasTold && from.Oncoming.Contains(to))
            return; // he would rather drive on than turn round, or has noticed by himself where he is

        if (GameManager.Instance is not { Vehicle: { IsAlive: true, DrivingDirection: >= 0 }, ElapsedTime: var now }
            || GameStateRecorder.Instance is { State: not GameStateRecorder.RecorderState.Recording }
            || now >= last && now - last <= pause)
            return;

        (last, wasTold) = (now, true);
        ComfortPoints.Instance?.DecreasePoints(ComfortPointsType.MissedRoad);
    }

    private bool IsOnTheWay(TrafficLineGroup lane)
    {
        if (route.Count < 2)
            return true;

        for (int i = 0; i < route.Count && i < lanesAhead; i++)
        {
            if (route[i] == lane || TrafficUtils.IsNeighbor(lane, route[i]))
                return true;
        }

        return false;
    }
}
