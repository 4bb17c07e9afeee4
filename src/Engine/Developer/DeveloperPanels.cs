namespace Kerbline.Engine.Developer;

/// <summary>All panels, with a menu to open them. They lie over everything and take the input that falls on them.</summary>
public static class DeveloperPanels
{
    /// <summary>False where the library for them is missing; panels then never open.</summary>
    public static bool AreAvailable => throw new NotImplementedException();

    public static bool Visible { get => visible.Value; set => visible.Value = value; }

    public static void Add(DeveloperPanel panel) => throw new NotImplementedException();

    public static void Remove(DeveloperPanel panel) => throw new NotImplementedException();

    public static IReadOnlyList<DeveloperPanel> All => throw new NotImplementedException();

    /// <summary>Over everything else; nothing while no panel is open.</summary>
    internal static void Draw(Hosting.GameWindow window) { }

    private static readonly PerRun<bool> visible = new();
}
