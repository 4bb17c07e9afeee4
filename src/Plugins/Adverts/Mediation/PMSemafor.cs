/// <summary>Closed while at least one holder blocks it.</summary>
public sealed class PMSemafor(string name = "default")
{
    private int semafor;

    public string Name => name;

    public bool IsBlocked => semafor > 0;

    public void Block() => semafor++;

    /// <summary>One too many changes nothing.</summary>
    public void Unblock() => semafor = Math.Max(0, semafor - 1);
}
