namespace Kerbline.Seams.Tests;

internal static class ProjectFolder
{
    public static string Root { get; } = Find(AppContext.BaseDirectory);

    private static string Find(string folder) =>
        File.Exists(Path.Combine(folder, "Kerbline.slnx")) ? folder : Find(Path.GetDirectoryName(folder)!);
}
