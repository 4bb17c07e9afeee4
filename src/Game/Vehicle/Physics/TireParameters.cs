namespace VirovovIror.Vehicles;

/// <summary>
/// The tyres one can buy: coefficients of the formula of <see cref="Wheel"/>. Rear tyres grip a little better than front ones, so
/// that a car pushed too hard runs wide and does not spin.
/// </summary>
public static class TireParameters
{
    public static readonly float[] aCompetitionFront = Sideways(1.5f, 0, 1600, 2600, 8.7f, -0.24f, 1);
    public static readonly float[] aCompetitionRear = Sideways(1.5f, 0, 1800, 2600, 8.7f, -0.24f, 1, -0.06f);
    public static readonly float[] aSupersportFront = Sideways(1.45f, -14, 1330, 1900, 7.5f, -0.24f, 1);
    public static readonly float[] aSupersportRear = Sideways(1.45f, -12, 1400, 2250, 7.5f, -0.24f, 1);
    public static readonly float[] aSportFront = Sideways(1.4f, -18, 1200, 1550, 6.8f, -0.24f, 1);
    public static readonly float[] aSportRear = Sideways(1.4f, -16, 1240, 1780, 6.8f, -0.24f, 1);
    public static readonly float[] aTouringFront = Sideways(1.4f, -22, 1080, 1200, 6, -0.24f, 1);
    public static readonly float[] aTouringRear = Sideways(1.4f, -20, 1110, 1350, 6, -0.24f, 1);
    public static readonly float[] aOffroadFront = Sideways(1.35f, -25, 950, 900, 6, -0.24f, 1);
    public static readonly float[] aOffroadRear = Sideways(1.35f, -23, 980, 1000, 6, -0.24f, 1);
    public static readonly float[] aTruckFront = Sideways(1.4f, -7, 930, 2900, 24, -0.02f, 0.2f);
    public static readonly float[] aTruckRear = Sideways(1.4f, -6, 950, 4600, 26, -0.02f, 0.2f);

    public static readonly float[] bCompetitionFront = Forward(1.5f, -10, 1950, 23.3f, 390, 0.05f);
    public static readonly float[] bCompetitionRear = Forward(1.5f, -12, 1700, 23.3f, 370, 0.1f);
    public static readonly float[] bSupersportFront = Forward(1.6f, -12, 1400, 20, 330, 0.05f);
    public static readonly float[] bSupersportRear = Forward(1.6f, -12, 1420, 20, 330, 0.05f);
    public static readonly float[] bSportFront = Forward(1.6f, -13, 1250, 18, 290, 0.05f);
    public static readonly float[] bSportRear = bSportFront;
    public static readonly float[] bTouringFront = Forward(1.6f, -15, 1120, 15, 250, 0.05f);
    public static readonly float[] bTouringRear = bTouringFront;
    public static readonly float[] bOffroadFront = Forward(1.6f, -18, 1000, 12, 200, 0.05f);
    public static readonly float[] bOffroadRear = bOffroadFront;
    public static readonly float[] bTruckFront = Forward(1.6f, -6, 900, -1, 205, 0);
    public static readonly float[] bTruckRear = bTruckFront;

    public static readonly float[] cCompetitionFront = Aligning(-3.9f, -1.26f, -8.2f);
    public static readonly float[] cCompetitionRear = Aligning(-4.1f, -1.36f, -8.1f);

    /// <summary>By the names of <see cref="CarDynamics.Tires"/>; null for others. Read them, never write into them.</summary>
    public static (float[] a, float[] b, float[] c)? Find(string name) => name switch
    {
        "competition_front" => (aCompetitionFront, bCompetitionFront, cCompetitionFront),
        "competition_rear" => (aCompetitionRear, bCompetitionRear, cCompetitionRear),
        "supersport_front" => (aSupersportFront, bSupersportFront, cCompetitionFront),
        "supersport_rear" => (aSupersportRear, bSupersportRear, cCompetitionFront),
        "sport_front" => (aSportFront, bSportFront, cCompetitionFront),
        "sport_rear" => (aSportRear, bSportRear, cCompetitionFront),
        "touring_front" => (aTouringFront, bTouringFront, cCompetitionFront),
        "touring_rear" => (aTouringRear, bTouringRear, cCompetitionFront),
        "offroad_front" => (aOffroadFront, bOffroadFront, cCompetitionFront),
        "offroad_rear" => (aOffroadRear, bOffroadRear, cCompetitionFront),
        "truck_front" => (aTruckFront, bTruckFront, cCompetitionFront),
        "truck_rear" => (aTruckRear, bTruckRear, cCompetitionFront),
        _ => null
    };

    private static float[] Sideways(
        float shape, float peak1, float peak, float rise, float riseLoad, float bend1, float bend, float lean = -0.15f) =>
        [shape, peak1, peak, rise, riseLoad, 0.014f, bend1, bend, -0.03f, -0.0013f, lean, -8.5f, -0.29f, 17.8f, -2.4f];

    private static float[] Forward(float shape, float peak1, float peak, float rise1, float rise, float fade) =>
        [shape, peak1, peak, rise1, rise, fade, 0, 0.055f, -0.024f, 0.014f, 0.26f];

    private static float[] Aligning(float peak1, float rise1, float rise) =>
    [
        2.2f, peak1, -3.9f, rise1, rise, 0.025f, 0, 0.044f, -0.58f, 0.18f, 0.043f, 0.048f, -0.0035f, -0.18f, 0.14f, -1.029f,
        0.27f, -1.1f
    ];
}
