using Velmorin.Events;

namespace VirovovIror.UI;

// Commands that layouts may name, and for which nothing is left to do.

public static partial class HUDCommands
{
    // Windows follow the focus by themselves.
    [EventMethod]
    public static void LostFocus() { }

    [EventMethod]
    public static void BackFocus() { }
}

public static partial class CommonCommands
{
    /// <summary>All content is there from the start.</summary>
    [EventMethod]
    public static void DownloadContent() { }
}
