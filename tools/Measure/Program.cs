using System.Globalization;
using System.Reflection;
using Kerbline.Content.Measures;
using Kerbline.Measure;
using Kerbline.Measure.Crowd;

var measures = new Dictionary<string, Func<string, IEnumerable<Figure>>>(GameMeasures.All)
{
    ["crowd"] = CrowdMeasure.Measure,
    ["crowd-pace"] = CrowdPace.Measure,
    ["crowd-service"] = CrowdMeasure.Serve,
    ["damage"] = Damages.Measure,
    ["deaths"] = Deaths.Measure,
    ["duel"] = Duels.Measure,
    ["frame"] = Frames.Measure,
    ["leaks"] = Leaks.Measure,
    ["match"] = Matches.Measure,
    ["match-deaths"] = MatchDeaths.Measure,
    ["match-hours"] = Matches.MeasureHours,
    ["rooms"] = Rooms.Measure,
    ["triangles"] = Triangles.Measure,
    ["views"] = Views.Measure,
    ["start"] = [Example("", "seconds from the start of the program to its first picture")] (_) => ProgramStart.Measure()
};

if (args is not [var what, ..] || !measures.TryGetValue(what, out var measure))
{
    Console.Error.WriteLine("./measure WHAT [NAME] prints one figure a line: name, value, unit. Times mean something only on a quiet machine.\n");
    foreach (var (name, known) in measures.OrderBy(pair => pair.Key))
    {
        foreach (var example in known.Method.GetCustomAttributes<ExampleAttribute>().DefaultIfEmpty(new ExampleAttribute("", "")))
            Console.Error.WriteLine($"  {$"./measure {name} {example.Words}",-44} {example.About}");
    }

    return 2;
}

try
{
    foreach (var figure in measure(args.Length > 1 ? string.Join(' ', args[1..]) : "showroom"))
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {figure.Value:0.###} {figure.Unit}"));

    return 0;
}
catch (Exception error) when (error is ArgumentException or IOException or InvalidOperationException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
