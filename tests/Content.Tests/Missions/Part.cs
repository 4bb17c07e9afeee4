namespace Kerbline.Content.Tests.Missions;

/// <summary>
/// "./test" spreads long tables over several processes: "2/4" in the variable PART asks for the second quarter of each. Names of
/// missions or packs, with commas between them, ask for nothing else.
/// </summary>
internal static class Part
{
    public static string[] Of(IEnumerable<string> table)
    {
        string asked = Environment.GetEnvironmentVariable("PART") ?? "1/1";
        string[] part = asked.Split('/');
        if (!int.TryParse(part[0], out int number))
            return [.. table.Where(name => asked.Split(',').Any(wish => $"{name}/".StartsWith($"{wish}/", StringComparison.Ordinal)))];

        int parts = int.Parse(part[1]);
        return [.. table.Where((_, i) => i % parts == number - 1)];
    }
}
