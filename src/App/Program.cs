using Kerbline.App;
using Kerbline.Content;
using Kerbline.Engine;
using Kerbline.Engine.Hosting;
using Velmorin.Data;
using Velmorin.Utility;

const int Fine = 0, Failed = 1, Misused = 2;

if (Options.Read(args, out string problem) is not { } options)
    return Give(up: Misused);

if (options.WantsHelp)
{
    Terminal.Join();
    Console.WriteLine(Options.Help);
    return Fine;
}

if (options.Serves)
{
    Terminal.Join(orNew: true);
    var settings = options.Service with { Folder = Path.Combine(options.Host.Folder, "service") };
    return ServiceAlone.Run(settings, out problem) ? Fine : Give(up: Failed);
}

if (GameStart.Refuses(options.Start, out problem))
    return Give(up: Misused);

using var folder = FolderLock.Take(options.Host, out problem);
if (folder != null && Play())
    return Fine;

Console.Error.WriteLine(problem);
Notice.Show(options.Host.Title, problem);
return Failed;

bool Play()
{
    bool isPlayed, goesOn;
    do
    {
        using var host = WindowHost.Open(options.Host with { Start = Start }, out problem);
        isPlayed = host?.Run(out problem) == true;
        goesOn = isPlayed && Application.IsRestarting;
    }
    while (goesOn);

    return isPlayed;
}

void Start()
{
    OwnService.StartWithGame(options.ServiceAddress);
    ReflectionUtility.Include(typeof(DataCommands).Assembly); // data may name commands of spare parts
    GameStart.Begin(options.Start);
}

int Give(int up)
{
    Terminal.Join();
    Console.Error.WriteLine(problem);
    return up;
}
