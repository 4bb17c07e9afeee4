namespace Kerbline.Engine;

/// <summary>Names of the layers and which of them meet, kept so that asking for a pair costs next to nothing.</summary>
internal sealed class LayerTable
{
    private readonly LayerSet[] meets = new LayerSet[Layers.Count];

    public LayerTable()
    {
        Array.Fill(Names, "");
        Array.Fill(meets, LayerSet.All);
        Names[Layers.Default] = "Default";
    }

    public string[] Names { get; } = new string[Layers.Count];

    /// <summary>Grows when a pair changes.</summary>
    public int Version { get; private set; }

    public bool Meet(int first, int second) => (meets[first].Bits >> second & 1) != 0;

    public void SetMeet(int first, int second, bool meet)
    {
        if (Meet(first, second) == meet)
            return;

        meets[first] = meet ? meets[first] | LayerSet.Of(second) : meets[first].Without(LayerSet.Of(second));
        meets[second] = meet ? meets[second] | LayerSet.Of(first) : meets[second].Without(LayerSet.Of(first));
        Version++;
    }
}
