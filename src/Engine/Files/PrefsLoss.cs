namespace Kerbline.Engine;

/// <summary>What a player has lost because his saved values were damaged.</summary>
public enum PrefsLoss
{
    Nothing = 0,

    /// <summary>All is as the last start found it.</summary>
    LastPlay = 1,

    Everything = 2,
}
