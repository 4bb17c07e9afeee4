/// <summary>How much of an installation is reported. Saved by name.</summary>
public enum ExponeaSampling
{
    full_tracking = 0,

    /// <summary>Only key events.</summary>
    essential_tracking = 1,
    not_tracking = 2,
}
