using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Missions;
using VirovovIror.GameConfiguration;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using Xunit.Abstractions;

namespace Kerbline.Content.Tests.Missions;

/// <summary>The careful driver shows that each mission can be won, in traffic and with every vehicle that it is meant for.</summary>
public sealed class EveryMission(ITestOutputHelper output)
{
    /// <summary>Hints that tell on which side something lies, or how to turn anywhere.</summary>
    private static readonly string[] namesSides = ["country02Way"];

    /// <summary>Lessons with nobody else on the way, which ask for nothing but a stop in the right place.</summary>
    private static readonly string[] forgiving = ["DrivingLicense/level01", "DrivingLicense/level06"];

    [Fact]
    public void IsWonWithThreeStarsInTime()
    {
        string[] missions = Part.Of(MissionLevels.Names.Where(name => !PackOf(name).IsFreeDrive));
        var problems = new List<string>();
        using var run = new DrivenLevel(missions[0]);
        foreach (string mission in missions)
        {
            // Now and then he and somebody else graze each other at a corner. He tries again, in other traffic.
            string? problem = Drive(run, mission, seed: 1);
            if (problem != null)
                problem = Drive(run, mission, seed: 2);

            if (problem != null)
                problems.Add($"{mission}: {problem}");
        }

        Assert.True(problems.Count == 0, string.Join("\n", problems));
        Assert.Empty(run.Errors);
    }

    /// <summary>Who is too fast, cuts corners and forgets belt and signals finds out that it does not pay.</summary>
    [Fact]
    public void GivesNoThirdStarToTheCareless()
    {
        string[] missions = Part.Of(MissionLevels.Names.Where(name => !PackOf(name).IsFreeDrive && !forgiving.Contains(name)));
        if (missions.Length == 0)
            return; // asked for one that forgives

        var golden = new List<string>();
        using var run = new DrivenLevel(missions[0]);
        foreach (string mission in missions)
        {
            run.Change(mission);
            run.Drive(DrivingStyle.Careless, limit: run.Target); // so fast, and not there by then: he is stuck
            output.WriteLine($"{mission}: {run.Stars} stars, {run.Points} points, {run.Time:0} of {run.Target:0} s");
            if (run.Stars == 3)
                golden.Add($"{mission}: {string.Join("; ", run.Deeds.Select(deed => $"{deed.Type} {deed.Points}"))}");
        }

        Assert.True(golden.Count == 0, string.Join("\n", golden));
    }

    [Fact]
    public void LeavesRoomForTheLongestCar()
    {
        const string tightest = "Halvesk_Night/level06";
        if (Part.Of([tightest]).Length == 0)
            return;

        using var run = new DrivenLevel(tightest);
        run.Change(tightest, vehicle: "ArdenVan");
        run.Drive();
        Assert.True(run.IsWon, string.Join("; ", run.Mishaps));
    }

    /// <returns>What went wrong, if anything.</returns>
    private string? Drive(DrivenLevel run, string mission, int seed)
    {
        run.Change(mission, seed);
        string? hintProblem = HintProblemOf(mission);
        run.Drive();
        string? driveProblem = ProblemOf(run, mission) ?? PlanProblemOf(run, mission);
        string? problem = hintProblem != null && driveProblem != null ? $"{hintProblem}; {driveProblem}" : hintProblem ?? driveProblem;
        output.WriteLine($"{mission}: {problem ?? $"{run.Time:0.00} of {run.Target:0} s, {run.Points} points, precision {run.Precision:0.00}, {run.Metres:0} m"}");
        return problem;
    }

    private static string? ProblemOf(DrivenLevel run, string mission)
    {
        bool isInTime = run.Time < run.Target || PackOf(mission).Scoring == ScoringMode.Drift; // there only points count
        bool isLedWell = run.Deeds.All(deed => deed is not { Type: ComfortPointsType.MissedRoad, Points: < 0 }); // the guide knows the way that he takes
        if (run is { IsWon: true, Stars: 3, Hits: 0 } && isInTime && isLedWell)
            return null;

        var faults = run.Deeds.Where(deed => deed.Points < 0).Select(deed => $"{deed.Type} {deed.Points}");
        string outcome = run.IsWon ? $"{run.Stars} stars" : "not won";
        return $"{outcome} in {run.Time:0} of {run.Target:0} s; {string.Join("; ", faults.Concat(run.Mishaps))}";
    }

    /// <summary>What the plan of a mission says of its way: coins, points and the lines for stars follow from it.</summary>
    private static string? PlanProblemOf(DrivenLevel run, string mission)
    {
        var plan = PackOf(mission).Find(mission.Split('/')[1]);
        var seen = (run.Praised(ComfortPointsType.Crossroad), run.Praised(ComfortPointsType.Blinkers), run.Praised(ComfortPointsType.Sign));
        var told = (plan.Lights, plan.Turns, plan.Stops);
        bool isAsLong = PackOf(mission).Scoring == ScoringMode.Drift // he begins where he has slid to
            || MathF.Abs(run.Metres - plan.Metres) < Math.Max(0.25f * plan.Metres, 40);
        return seen == told && isAsLong
            ? null : $"{run.Metres:0} m with lights, turns and stop signs {seen}, its plan says {plan.Metres} m and {told}";
    }

    /// <summary>The first hint may name fewer turns than the guide shows, but none that it contradicts.</summary>
    private static string? HintProblemOf(string mission)
    {
        const string left = "{3}", right = "{4}";
        string[] names = mission.Split('/');
        var hints = LevelDataManager.Instance.GetLevelData(names[1], names[0])!.Elements!.GetValueOrDefault("Hints/Info") ?? [];
        string? first = hints.Select(hint => hint.ElementParameters!["info"]!.ToString()!).FirstOrDefault(IsAboutTheWay);
        if (first == null || namesSides.Contains(first))
            return null;

        string text = Core.Locale.GetString(first);
        var told = text.Split('{').Select(part => "{" + part[..Math.Min(2, part.Length)]).Where(word => word is left or right);
        var shown = TrafficGPS.Instance!.Line.Turns.Select(turn => turn.Direction)
            .Where(direction => direction is Direction.Left or Direction.Right)
            .Select(direction => direction == Direction.Left ? left : right).ToArray();
        return told.Take(shown.Length).SequenceEqual(shown.Take(told.Count())) && (shown.Length > 0 || !told.Any())
            ? null : $"{first} says \"{text}\", the guide shows {(shown.Length == 0 ? "no turn" : string.Join(' ', shown))}";
    }

    private static bool IsAboutTheWay(string hint) =>
        hint.EndsWith("Way", StringComparison.Ordinal) || hint.EndsWith("Start", StringComparison.Ordinal);

    private static PackPlan PackOf(string name) => PackList.All.Single(pack => name.StartsWith(pack.Name + "/", StringComparison.Ordinal));
}
