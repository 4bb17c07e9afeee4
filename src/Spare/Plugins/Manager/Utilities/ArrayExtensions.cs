namespace TarvoExtension;

public static class ArrayExtensions
{
    /// <summary>"[1,2,3]", for the log; "null" without an array.</summary>
    public static string ToDetailedString<T>(this T[]? array) => array == null ? "null" : $"[{string.Join(',', array)}]";
}
