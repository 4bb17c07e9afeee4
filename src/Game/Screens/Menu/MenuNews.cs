namespace VirovovIror.UI;

/// <summary>One thing in the <see cref="MenuRow"/>.</summary>
/// <param name="Page">It comes when it was due as the player came to this page. Null: at any page, as soon as it is due.</param>
/// <param name="IsDue">Asked a few times a second. No longer once it was shown.</param>
/// <param name="Show">May find that there is nothing to show after all.</param>
public sealed record MenuNews(Type? Page, Func<bool> IsDue, Action Show)
{
    /// <summary>It waits for a visit on which nothing else is due.</summary>
    public bool IsAlone { get; init; }
}
