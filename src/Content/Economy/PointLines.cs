using Kerbline.Content.Rules;

namespace Kerbline.Content.Economy;

/// <summary>
/// The points of a run that count: the most there is to get, and what three stars take. Both follow from what lies on the way, and
/// from what <see cref="Deeds"/> pays for it.
/// </summary>
/// <param name="Lights">Traffic lights on the way.</param>
/// <param name="Turns">Turns at crossings.</param>
/// <param name="Stops">Stop signs.</param>
/// <param name="Habits">Other good habits that are paid once: engine, belt, lamps at night, wipers in rain.</param>
internal readonly record struct PointLines(int Lights, int Turns, int Stops, IEnumerable<ComfortPointsType> Habits)
{
    private const int Start = 100;

    /// <summary>Three stars forgive one slip, and a little more on a long way.</summary>
    private const int SmallestMargin = 30;
    private const int MarginForAny = 20;
    private const int MarginForEach = 3;

    public int Most => Start + Lights * PaidFor(ComfortPointsType.Crossroad) + Turns * PaidFor(ComfortPointsType.Blinkers)
        + Stops * PaidFor(ComfortPointsType.Sign) + Habits.Sum(PaidFor);

    public int ForGold => Most - Math.Max(SmallestMargin, (int)MathF.Round((MarginForAny + MarginForEach * (Lights + Turns + Stops)) / 10f) * 10);

    private static int PaidFor(ComfortPointsType type) => (int)Deeds.Of(type).Good[0].Points;
}
