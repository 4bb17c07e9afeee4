using Kerbline.Engine.Animation;

namespace Kerbline.Content.People.Moves;

/// <summary>What people do after what: they walk or stand, and while they stand something may catch their eye.</summary>
internal static class Habits
{
    public static readonly int Move = StatePlayer.IdOf("Base.Move");
    public static readonly int LookAway = StatePlayer.IdOf("Base.LookAway");
    public static readonly int Phone = StatePlayer.IdOf("Base.Phone");
    public static readonly int Fear = StatePlayer.IdOf("Base.Fear");

    private static readonly PerRun<StateGraph> graph = new(Make);

    public static StateGraph Graph => graph.Value;

    private static StateGraph Make() => new()
    {
        States =
        [
            new("Base.Idle"), new("Base.Move"), Lasting("Base.LookAway", 4), Lasting("Base.Phone", 9), Lasting("Base.Fear", 5)
        ],
        Transitions =
        [
            new("", "Base.Fear", [new("Fear", Comparison.Triggered)]),
            new("Base.Idle", "Base.Move", [new("Move")]),
            new("Base.Move", "Base.Idle", [new("Move", Comparison.IsFalse)]),
            new("Base.Idle", "Base.LookAway", [new("LookAway", Comparison.Triggered)]),
            new("Base.Idle", "Base.Phone", [new("Phone", Comparison.Triggered)]),
            new("Base.LookAway", "Base.Move", [new("Move")]),
            new("Base.Phone", "Base.Move", [new("Move")]),
            new("Base.LookAway", "Base.Idle", []),
            new("Base.Phone", "Base.Idle", []),
            new("Base.Fear", "Base.Idle", [])
        ]
    };

    private static GraphState Lasting(string name, float seconds) => new(name, new Motion { Length = seconds });
}
