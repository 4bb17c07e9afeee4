using Kerbline.Contracts;
using TarvoGhost;

namespace OBRIN;

/// <summary>Turns recorded drives of the game into runs that travel, and back.</summary>
public static class RunRecords
{
    public static Run ToRun(GhostRecordsTable drive, string mission, string vehicle, float score) => new(mission, vehicle, score,
        [.. drive.Data.Take(Math.Min(drive.Count, Run.Longest)).Select(record => new RunMoment(
            record.FrameTime, record.Position, record.Rotation,
            [.. Enumerable.Range(0, Math.Min(record.WheelsRotations_x.Length, Run.MostParts)).Select(record.Part)]))]);

    public static GhostRecordsTable ToDrive(Run run) => new(run.Moments.Count,
        [.. run.Moments.Select(moment => new GhostRecord(moment.Place, moment.Turn, PartsOf(moment), moment.Time))], run.Seconds);

    private static Quaternion[] PartsOf(RunMoment moment) => moment.Parts.Length > 0 ? moment.Parts : [Quaternion.Identity];
}
