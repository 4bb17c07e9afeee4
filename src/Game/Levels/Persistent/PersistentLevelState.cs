namespace VirovovIror.Levels;

/// <summary>What is kept of one mission's things between two plays. Names are part of the format.</summary>
public class PersistentLevelState
{
    public List<PersistentObjectState> ObjectsState { get; set; } = [];
}

public class PersistentObjectState
{
    public string ObjectGUID { get; set; } = "";

    /// <summary>Null until the thing first told one.</summary>
    public object? ObjectState { get; set; }
}
