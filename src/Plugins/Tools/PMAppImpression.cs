namespace PM;

/// <summary>How often a promoted thing was seen, or looked for, and where. Each also counts among all.</summary>
public sealed class PMAppImpression(string appId)
{
    private readonly int[] counts = new int[Enum.GetValues<PMImpressionType>().Length];

    public string AppId => appId;

    public int this[PMImpressionType type] => counts[(int)type];

    public void IncreaseAppImpression(PMImpressionType impressionType)
    {
        counts[(int)PMImpressionType.all]++;
        if (impressionType != PMImpressionType.all)
            counts[(int)impressionType]++;
    }
}
