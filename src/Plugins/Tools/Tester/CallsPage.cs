using System.Globalization;
using System.Reflection;

namespace PM;

/// <summary>
/// Each call that the game can make to the outside layer, the dialogs of a phone, and texts that the service keeps under a code, to be tried by hand.
/// Their news stand in the log.
/// </summary>
public sealed class CallsPage : TesterPage
{
    private const char BetweenValues = ';';

    private static readonly IReadOnlyList<Type> written =
        Array.AsReadOnly([typeof(string), typeof(int), typeof(long), typeof(float), typeof(double), typeof(bool), typeof(string[])]);

    /// <summary>Only those whose values can be written.</summary>
    private static readonly IReadOnlyDictionary<string, MethodInfo> calls = typeof(PluginManager)
        .GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
        .Where(method => !method.Name.StartsWith("add_", StringComparison.Ordinal) && !method.Name.StartsWith("remove_", StringComparison.Ordinal)
            && !method.Name.StartsWith("On", StringComparison.Ordinal) && method.GetParameters().All(value => IsWritten(value.ParameterType)))
        .Append(typeof(AndroidUtilitiesManager).GetMethod(nameof(AndroidUtilitiesManager.ShowPrompt))!)
        .Append(typeof(AndroidUtilitiesManager).GetMethod(nameof(AndroidUtilitiesManager.ShowPopUp))!)
        .Append(typeof(AndroidSharingProvider).GetMethod(nameof(AndroidSharingProvider.SendEmail))!)
        .Append(typeof(PMRewardForCode).GetMethod(nameof(PMRewardForCode.SendProfile))!)
        .Append(typeof(PMRewardForCode).GetMethod(nameof(PMRewardForCode.GetProfile))!)
        .OrderBy(method => method.Name, StringComparer.Ordinal)
        .ToDictionary(NameOf)
        .AsReadOnly();

    private readonly TesterField arguments = new("Values", ""), filter = new("Filter", "");

    public CallsPage() : base("Calls")
    {
        Fields = [arguments, filter];
        PMRewardForCode.SendProfileSuccessEvent += Tell;
        PMRewardForCode.FailToSendProfileEvent += Tell;
        PMRewardForCode.GetProfileSuccessEvent += Tell;
        PMRewardForCode.FailToGetProfileEvent += Tell;
    }

    public override string Summary => $"{Shown.Count()} of {calls.Count}. Values: a{BetweenValues}b. A list: a,b.";

    public override IReadOnlyList<(string Name, float Left)> Columns => [("Call", 0), ("Values", 0.4f), ("Answer", 0.85f)];

    public override IReadOnlyList<TesterLine> Lines =>
    [
        .. from call in Shown
           let values = string.Join(", ", call.Value.GetParameters().Select(value => $"{value.ParameterType.Name} {value.Name}"))
           select new TesterLine(call.Key, [call.Value.Name, values, call.Value.ReturnType == typeof(void) ? "" : call.Value.ReturnType.Name])
    ];

    private IEnumerable<KeyValuePair<string, MethodInfo>> Shown =>
        calls.Where(call => call.Key.Contains(filter.Text.Trim(), StringComparison.OrdinalIgnoreCase));

    public override IReadOnlyList<(string Name, string Value)> Facts(string? key) => key == null ? [] : [("call", key)];

    public override IReadOnlyList<TesterAction> Actions(string? key) => key == null ? [] : [new("Do now", "Call", () => Call(calls[key]))];

    /// <summary>Something to begin with.</summary>
    public override void Choose(string key) => arguments.Text = string.Join(BetweenValues, calls[key].GetParameters().Select(value =>
        value.ParameterType == typeof(bool) ? "false" : value.ParameterType.IsEnum ? Enum.GetNames(value.ParameterType)[0]
        : value.ParameterType == typeof(string) || value.ParameterType.IsArray ? value.Name : "1"));

    private static void Tell(string text) => Log.Info($"-> {text}");

    private static string NameOf(MethodInfo method) => $"{method.Name}({string.Join(", ", method.GetParameters().Select(value => value.ParameterType.Name))})";

    private static bool IsWritten(Type type) => written.Contains(type) || type.IsEnum;

    private static object Read(string text, Type type) => type == typeof(string[]) ? text.Split(',')
        : type.IsEnum ? Enum.Parse(type, text, ignoreCase: true)
        : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);

    private void Call(MethodInfo method)
    {
        var wanted = method.GetParameters();
        string[] texts = arguments.Text.Split(BetweenValues, wanted.Length == 0 ? 1 : wanted.Length);
        try
        {
            object? answer = method.Invoke(method.IsStatic ? null : AndroidUtilitiesManager.Instance,
                [.. wanted.Select((value, i) => Read(texts.ElementAtOrDefault(i)?.Trim() ?? "", value.ParameterType))]);
            Log.Info($"{method.Name} -> {answer ?? "done"}");
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException or TargetInvocationException)
        {
            Log.Warning($"{method.Name}: {e.InnerException?.Message ?? e.Message}");
        }
    }
}
