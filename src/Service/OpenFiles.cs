using System.Globalization;

namespace Kerbline.Service;

/// <summary>Files that this process may have open at a time. Each connection is one of them.</summary>
internal static class OpenFiles
{
    private const string limits = "/proc/self/limits", name = "Max open files";

    /// <summary>Null: the system has no limit, or tells none.</summary>
    public static long? Most
    {
        get
        {
            string line = File.Exists(limits) ? File.ReadLines(limits).FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal)) ?? "" : "";
            string first = line[Math.Min(name.Length, line.Length)..].Split(' ', StringSplitOptions.RemoveEmptyEntries).FirstOrDefault("");
            return long.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out long most) ? most : null;
        }
    }
}
