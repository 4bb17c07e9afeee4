using Kerbline.Content.Missions;

namespace Kerbline.Content.Measures.Economy;

/// <summary>What a simulated player has reached in one mission.</summary>
internal sealed class MissionRecord(PackPlan pack, MissionPlan mission)
{
    public PackPlan Pack => pack;

    public MissionPlan Mission => mission;

    public int Tries { get; set; }

    public int Stars { get; set; }

    /// <summary>Best share of the bonus for points above the gold line.</summary>
    public double Bonus { get; set; }
}
