namespace PM;

/// <summary>Of the outside layer; configuration may exclude providers from old or new ones.</summary>
public static class PMVersion
{
    public const string Version = "2.75.1";
}
