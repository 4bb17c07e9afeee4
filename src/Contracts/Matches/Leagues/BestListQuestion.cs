namespace OBRIN;

/// <summary>Asks for the best in something that everybody does alone, and tells how far the asker is himself. 0: he has nothing there.</summary>
public sealed class BestListQuestion
{
    /// <summary>One of the service's document "bestLists.json".</summary>
    public string list { get; set; } = "";

    /// <summary>Whose place is asked for.</summary>
    public BestListSpan span { get; set; }

    public float today { get; set; }

    public float week { get; set; }

    public float always { get; set; }
}

public enum BestListSpan
{
    Always = 0,
    Today = 1,
    Week = 2,
}
