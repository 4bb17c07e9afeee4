namespace Kerbline.Content.Checks;

/// <summary>
/// Looks over all that authors write, as a whole: whether goods can be had and do something, missions can be played, and everything
/// has its texts. Every problem is one sentence; none means that the content is sound. The framework must have started.
/// </summary>
public static class ContentCheck
{
    public static IEnumerable<string> Run() =>
        [.. GoodsCheck.Run(), .. MissionCheck.Run(), .. EconomyCheck.Run(), .. TextCheck.Run(), .. ReportCheck.Run()];
}
