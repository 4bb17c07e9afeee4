using Kerbline.Engine.Interface;
using PluginAgents;

namespace VirovovIror.Scoring;

/// <summary>
/// All about one kind of deed, done right or wrong. Reports choose one of its cases by number, 1 for the first; a number
/// beyond the end means the last. Text keys that are left out fall back to plain ones.
/// </summary>
/// <param name="Type">Which.</param>
/// <param name="Sum">Where the end screen counts it.</param>
public sealed record DeedKind(ComfortPointsType Type, DeedSum Sum = DeedSum.None)
{
    /// <summary>Empty: nobody is praised for it.</summary>
    public Deed[] Good { get; init; } = [];

    /// <summary>Empty: it is never a fault.</summary>
    public Deed[] Faults { get; init; } = [];

    /// <summary>A small ritual: praised once in a run, and not at all after a fault.</summary>
    public bool IsPraisedOnce { get; init; }

    /// <summary>Seconds until the same fault counts again, where it lasts.</summary>
    public float Pause { get; init; } = 5;

    /// <summary>No zone of a level may excuse it.</summary>
    public bool AlwaysCounts { get; init; }

    /// <summary>The signs beside the switch that tell a fault in place of a message over the road. Null or empty: there are none.</summary>
    public Func<ComfortPoints, PointsSign[]>? Signs { get; init; }

    /// <summary>What running lessons hear when the control is used, by case.</summary>
    public string[] LessonTriggers { get; init; } = [];

    /// <summary>On the end screen.</summary>
    public Func<Outline>? Icon { get; init; }

    /// <summary>What the end screen calls it, done right.</summary>
    public string GoodName { get => goodName ?? First(Good)?.Header ?? "goodOther"; init => goodName = value; }

    /// <summary>What the end screen calls the fault.</summary>
    public string FaultName { get => faultName ?? First(Faults)?.Header ?? "faultOther"; init => faultName = value; }

    /// <summary>A sentence for the next try, when this was the worst fault of a lost run.</summary>
    public string Advice { get; init; } = "adviceCalm";

    /// <summary>Lets the maker change the points from outside.</summary>
    public RemoteParamName? GoodParameter { get; init; }

    /// <inheritdoc cref="GoodParameter"/>
    public RemoteParamName? FaultParameter { get; init; }

    internal Deed GoodCase(int number) => Case(Good, number);

    internal Deed FaultCase(int number) => Case(Faults, number);

    /// <summary>The same with the points that hold today.</summary>
    internal DeedKind WithParameters() =>
        this with { Good = Replace(Good, GoodParameter), Faults = Replace(Faults, FaultParameter) };

    private static Deed? First(Deed[] cases) => cases is [var first, ..] ? first : null;

    private static Deed Case(Deed[] cases, int number) => cases.Length == 0 ? default : cases[Math.Clamp(number - 1, 0, cases.Length - 1)];

    private static Deed[] Replace(Deed[] cases, RemoteParamName? parameter) => parameter is not { } name ? cases
        : [.. cases.Select(deed => deed with { Points = PluginManagerUtil.GetRemoteParameterFloat(name, deed.Points) })];

    // Written out, so that nothing can change them later.
    private readonly string? goodName;
    private readonly string? faultName;
}
