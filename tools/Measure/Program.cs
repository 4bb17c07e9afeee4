using System.Globalization;
using Kerbline.Content.Measures;
using Kerbline.Measure;

var measures = new Dictionary<string, Func<string, IEnumerable<Figure>>>(GameMeasures.All)
{
    ["duel"] = Duels.Measure,
    ["frame"] = Frames.Measure,
    ["leaks"] = Leaks.Measure,
    ["match"] = Matches.Measure,
    ["triangles"] = Triangles.Measure,
    ["start"] = _ => ProgramStart.Measure()
};

if (args is not [var what, ..] || !measures.TryGetValue(what, out var measure))
{
    Console.Error.WriteLine($"Measure WHAT [NAME]: prints one figure a line. WHAT is one of: {string.Join(", ", measures.Keys.Order())}.");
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
