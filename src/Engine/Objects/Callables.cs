using System.Globalization;
using System.Reflection;

namespace Kerbline.Engine;

/// <summary>Finds and calls methods that carry <see cref="CallableAttribute"/>, by name.</summary>
internal static class Callables
{
    private static readonly PerRun<Dictionary<(Type, string), MethodInfo?>> known = new(() => []);

    /// <summary>False when the component does not offer it. An exception inside is logged, and counts as an answer.</summary>
    public static bool Call(Component component, string operation, object? argument)
    {
        if (Find(component.GetType(), operation) is not { } method)
            return false;

        Guard.Run(() => Invoke(component, method, argument), component);
        return true;
    }

    private static void Invoke(Component component, MethodInfo method, object? argument)
    {
        object?[] arguments = method.GetParameters() is [var parameter] ? [Fit(argument, parameter.ParameterType)] : [];
        method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    /// <summary>Stored actions bring numbers as another kind than the method wants.</summary>
    private static object? Fit(object? argument, Type wanted) => argument switch
    {
        null => wanted.IsValueType ? Activator.CreateInstance(wanted) : null,
        IConvertible when !wanted.IsInstanceOfType(argument) && wanted.IsPrimitive =>
            Convert.ChangeType(argument, wanted, CultureInfo.InvariantCulture),
        _ => argument
    };

    private static MethodInfo? Find(Type type, string operation)
    {
        var methods = known.Value;
        if (methods.TryGetValue((type, operation), out var method))
            return method;

        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        method = type.GetMethods(any).FirstOrDefault(
            candidate => candidate.Name == operation && candidate.IsDefined(typeof(CallableAttribute), true));
        methods.Add((type, operation), method);
        return method;
    }
}
