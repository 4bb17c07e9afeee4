namespace PM;

/// <summary>What was asked for at the program's start. It must stand before the first call to <see cref="PluginManager"/>.</summary>
/// <param name="IsTrial">Everything outside is simulated.</param>
/// <param name="Edition">Empty: the usual one.</param>
/// <param name="IsBare">There is nothing outside, see <see cref="EditorPluginManager"/>.</param>
public sealed record OutsideChoice(bool IsTrial = false, string Edition = "", bool IsBare = false)
{
    public static OutsideChoice Current { get => current.Value; set => current.Value = value; }

    /// <summary>Names of the configuration documents that hold now. What the first one says counts.</summary>
    public IReadOnlyList<string> Documents => [.. new[] { IsTrial ? "trial" : "", Edition, "player" }.Where(name => name != "")];

    private static readonly PerRun<OutsideChoice> current = new(() => new OutsideChoice());
}
