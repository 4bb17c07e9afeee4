using Kerbline.Engine.Hosting;

using var host = WindowHost.Open(new HostOptions(), out string problem);
if (host == null)
{
    Console.Error.WriteLine(problem);
    return 1;
}

host.Run();
return 0;
