/// <summary>Addresses of the game's own lists and pictures. The game itself answers this host; no request to it leaves the program.</summary>
public static class OwnPromotion
{
    /// <summary>Of a kind that no network ever knows.</summary>
    public const string Host = "kerbline.invalid";

    /// <summary>And a program's id: what its store says about it.</summary>
    public const string LookUp = $"http://{Host}/lookup/";

    private const string Resources = $"http://{Host}/resources/";

    /// <summary>Address of something packaged, for lists that may also name things of others.</summary>
    /// <param name="path">As <see cref="Assets"/> knows it.</param>
    public static string AddressOf(string path) => Resources + path;

    /// <summary>Null: it lies elsewhere.</summary>
    public static string? ResourceAt(string address) => address.StartsWith(Resources, StringComparison.Ordinal) ? address[Resources.Length..] : null;
}
