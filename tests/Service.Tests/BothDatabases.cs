namespace Kerbline.Service.Tests;

/// <summary>A file, and the PostgreSQL server whose connection text stands in KERBLINE_TEST_DATABASE, if any.</summary>
public sealed class BothDatabases : TheoryData<string?>
{
    public BothDatabases()
    {
        Add(null);
        if (Environment.GetEnvironmentVariable("KERBLINE_TEST_DATABASE") is { Length: > 0 } server)
            Add(server);
    }
}
