namespace VirovovIror.Levels;

/// <summary>Names of packs and missions become parts of paths, so they may not lead anywhere else.</summary>
internal static class StoredNames
{
    private static readonly char[] separators = ['/', '\\'];

    /// <summary>False, and an error line, for a name that is empty or leads out of its folder.</summary>
    public static bool ArePlain(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
        {
            if (name != "" && name.IndexOfAny(separators) < 0 && !name.Contains("..", StringComparison.Ordinal))
                continue;

            Log.ErrorFormat("\"{0}\" cannot be the name of a mission or a pack.", name);
            return false;
        }

        return true;
    }
}
