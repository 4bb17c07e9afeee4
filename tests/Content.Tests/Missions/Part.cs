namespace Kerbline.Content.Tests.Missions;

/// <summary>"./test" spreads long tables over several processes: "2/4" in the variable PART asks for the second quarter of each.</summary>
internal static class Part
{
    public static T[] Of<T>(IEnumerable<T> table)
    {
        string[] part = (Environment.GetEnvironmentVariable("PART") ?? "1/1").Split('/');
        int number = int.Parse(part[0]), parts = int.Parse(part[1]);
        return [.. table.Where((_, i) => i % parts == number - 1)];
    }
}
