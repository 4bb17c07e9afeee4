namespace Performance;

public enum LightingType
{
    /// <summary>No lamps at all.</summary>
    NONE = 0,

    /// <summary>Few lamps.</summary>
    STATIC = 1,

    /// <summary>All of them.</summary>
    DYNAMIC = 2,
}
