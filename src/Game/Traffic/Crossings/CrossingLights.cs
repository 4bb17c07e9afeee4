using Kerbline.Engine.Drawing;

namespace VirovovIror.Traffic;

/// <summary>
/// The lights of one crossing. Its two roads take turns: green, yellow, then red while the other road gets ready. All follows from
/// the time, which may jump.
/// </summary>
internal sealed class CrossingLights(LightState[] states)
{
    private enum Phase
    {
        Unset,
        Green,
        Yellow,
        ChangeOver,
    }

    private readonly (Drawable Lamp, string Name)[][] lamps = [[], [], [], []];
    private Phase phase;

    /// <summary>Whose turn it is: the road between bottom and top, or the one between right and left.</summary>
    public bool ServesBottomAndTop { get; private set; } = true;

    /// <summary>Takes the lamps of a side: all drawn things below called "RED", "ORANGE" or "GREEN".</summary>
    public void TakeLamps(int side, Transform? head) => lamps[side] = head.Alive() == null ? [] :
        [.. head!.Object.GetAllInChildren<Drawable>(inactiveToo: true).Select(lamp => (lamp, lamp.Name))];

    /// <summary>True when green has just begun.</summary>
    /// <param name="time">Seconds of level time, shifted by the crossing's own offset.</param>
    /// <param name="timing">Tells how long each light lasts.</param>
    public bool Follow(float time, TrafficManager timing)
    {
        var (now, turn) = Look(time, timing);
        bool isFirstRoad = turn % 2 == 0;
        if (now == phase && isFirstRoad == ServesBottomAndTop)
            return false;

        (phase, ServesBottomAndTop) = (now, isFirstRoad);
        var (served, other) = now switch
        {
            Phase.Green => (LightState.Green, LightState.Red),
            Phase.Yellow => (LightState.Yellow, LightState.Red),
            _ => (LightState.Red, LightState.YellowAndRed),
        };
        for (int side = 0; side < 4; side++)
            Show(side, side % 2 == 0 == isFirstRoad ? served : other);

        return now == Phase.Green;
    }

    /// <summary>All red until the next look at the clock.</summary>
    public void Reset()
    {
        phase = Phase.Unset;
        for (int side = 0; side < 4; side++)
            Show(side, LightState.Red);
    }

    /// <summary>Seconds by which the clock has to go forward for the next light to come at once.</summary>
    public float TimeToNext(float time, TrafficManager timing)
    {
        const float beyond = 0.5f;
        float past = time % timing.TotalLightsTimeCycle;
        return phase switch
        {
            Phase.Green => timing.greenLightTime - past + beyond,
            Phase.Yellow => timing.greenLightTime + timing.yellowLightTime - past + beyond,
            Phase.ChangeOver => timing.TotalLightsTimeCycle - past + beyond,
            _ => 0,
        };
    }

    private static (Phase Phase, int Turn) Look(float time, TrafficManager timing)
    {
        float past = time % timing.TotalLightsTimeCycle;
        int turn = (int)(time / timing.TotalLightsTimeCycle);
        return past > timing.greenLightTime + timing.yellowLightTime ? (Phase.ChangeOver, turn)
            : past > timing.greenLightTime ? (Phase.Yellow, turn) : (Phase.Green, turn);
    }

    private void Show(int side, LightState state)
    {
        states[side] = state;
        foreach (var (lamp, name) in lamps[side])
        {
            lamp.Enabled = name switch
            {
                "RED" => state is LightState.Red or LightState.YellowAndRed,
                "ORANGE" => state is LightState.Yellow or LightState.YellowAndRed,
                "GREEN" => state == LightState.Green,
                _ => lamp.Enabled,
            };
        }
    }
}
