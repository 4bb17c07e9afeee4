using System.Reflection;
using Velmorin.Utility;

namespace Velmorin.Events;

/// <summary>
/// Finds what an action names: a static method marked with <see cref="EventMethodAttribute"/>, or on the target object a method
/// marked with <see cref="CallableAttribute"/>. Nothing else can be called by name.
/// </summary>
internal static class ActionCall
{
    private const BindingFlags anywhere =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    /// <summary>Null, and a line in the log, when there is no such method.</summary>
    /// <param name="action">The call as data.</param>
    /// <param name="valueType">Type of the event's own value; null when it has none.</param>
    public static Action<object?>? Find(EventAction action, Type? valueType)
    {
        if (ReflectionUtility.GetType(action.classType) is not { } owner)
        {
            Log.WarningFormat("Undefined action: {0}.{1}", action.classType, action.classMethod);
            return null;
        }

        bool takesEventValue = action.parameterType == ParameterType.EventDefined && valueType != null;
        object? argument = ArgumentOf(action);
        var argumentType = takesEventValue ? valueType : argument?.GetType();
        if (action.parameterType == ParameterType.Component && argument == null)
        {
            Log.ErrorFormat(
                "Event definition error. Event cannot be initialized for method '{0}.{1}'.", action.classType, action.classMethod);
            return null;
        }

        Type[] parameters = argumentType == null ? [] : [argumentType];
        var method = owner.GetMethod(action.classMethod, anywhere, parameters);
        if (method == null || !IsOffered(method))
            return Refuse(action, "there is no such method for actions");

        if (!method.IsStatic && !method.DeclaringType!.IsInstanceOfType(action.actionComponent))
            return Refuse(action, "its target is missing");

        return value =>
        {
            object?[]? arguments = argumentType == null ? null : [takesEventValue ? value : argument];
            object? target = method.IsStatic ? null : action.actionComponent;
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        };
    }

    private static bool IsOffered(MethodInfo method) =>
        method.IsStatic ? method.IsDefined(typeof(EventMethodAttribute)) : method.IsDefined(typeof(CallableAttribute));

    private static object? ArgumentOf(EventAction action) => action.parameterType switch
    {
        ParameterType.Component => action.parameters.parametersComponent.Alive(),
        ParameterType.String => action.parameters.stringParameter ?? "",
        ParameterType.Float => action.parameters.floatParameter,
        ParameterType.Int => action.parameters.intParameter,
        ParameterType.Bool => action.parameters.boolParameter,
        _ => null,
    };

    private static Action<object?>? Refuse(EventAction action, string reason)
    {
        Log.ErrorFormat("The action {0}.{1} is left out: {2}.", action.classType, action.classMethod, reason);
        return null;
    }
}
