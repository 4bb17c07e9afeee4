using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>
/// Talks to one part of a phone that is known only by names. Whatever goes wrong there is noted for developers and answered with nothing,
/// so a missing part never stops the game.
/// </summary>
public sealed class JavaWrapper
{
    private IForeignClass? instance;

    /// <summary>Owner of the getter; see <see cref="ForeignClasses"/>.</summary>
    public string ClassName { get; set; } = "";

    /// <summary>Its method that gives the part itself.</summary>
    public string InstanceGetter { get; set; } = "";

    /// <summary>Null while it cannot be had; the next call asks again.</summary>
    public IForeignClass? GetInstance() => instance ??= Try(() => ForeignClasses.Make(ClassName)?.Call(InstanceGetter)) as IForeignClass;

    public void Call(string methodName, params object?[] arguments) => Try(() => Needed.Call(methodName, arguments));

    /// <summary>A field is asked for by its name.</summary>
    public T? Get<T>(string fieldName) => Try(() => Needed.Call(fieldName)) is T value ? value : default;

    public void Set<T>(string fieldName, T value) => Try(() => Needed.Call(fieldName, value));

    /// <summary>What belongs to the class and not to the part.</summary>
    public void CallStatic(string methodName, params object?[] arguments) => Try(() => Class.Call(methodName, arguments));

    public T? GetStatic<T>(string fieldName) => Try(() => Class.Call(fieldName)) is T value ? value : default;

    public void SetStatic<T>(string fieldName, T value) => Try(() => Class.Call(fieldName, value));

    private IForeignClass Class => ForeignClasses.Make(ClassName) ?? throw new InvalidOperationException($"There is no {ClassName}.");

    private IForeignClass Needed => GetInstance() ?? throw new InvalidOperationException($"{ClassName}.{InstanceGetter} gives nothing.");

    private static object? Try(Func<object?> call)
    {
        try
        {
            return call();
        }
        catch (Exception e)
        {
            PMLogger.Log(e.ToString());
            return null;
        }
    }
}
