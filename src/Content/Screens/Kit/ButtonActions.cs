using Velmorin.Events;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>
/// What a button does, in order. The method is given as such, so that the compiler checks it; it is stored as data, so that it
/// survives copies of the screen. It must be marked with <see cref="EventMethodAttribute"/> when it is static, else with
/// <see cref="CallableAttribute"/>.
/// </summary>
public static class ButtonActions
{
    public static T Do<T>(this T button, Action method) where T : Button => button.Add(method, ParameterType.Void, new());

    public static T Do<T>(this T button, Action<string> method, string value) where T : Button =>
        button.Add(method, ParameterType.String, new() { stringParameter = value });

    public static T Do<T>(this T button, Action<int> method, int value) where T : Button =>
        button.Add(method, ParameterType.Int, new() { intParameter = value });

    public static T Do<T>(this T button, Action<float> method, float value) where T : Button =>
        button.Add(method, ParameterType.Float, new() { floatParameter = value });

    public static T Do<T>(this T button, Action<bool> method, bool value) where T : Button =>
        button.Add(method, ParameterType.Bool, new() { boolParameter = value });

    /// <summary>For commands whose argument is a component; it is made beside the button.</summary>
    public static T Do<T, TParameter>(this T button, Action<TParameter> method, Action<TParameter> fill)
        where T : Button where TParameter : EventParameterComponent, new() =>
        button.Add(method, ParameterType.Component, new() { parametersComponent = button.Object.Add(fill) });

    /// <summary>Presses of it are counted under that name, if the player wants figures.</summary>
    public static T Told<T>(this T button, string trackingId) where T : Button
    {
        button.trackingId = trackingId;
        return button;
    }

    public static T Opens<T>(this T button, string windowKey) where T : Button => button.Do(UICommands.ShowWindow, windowKey);

    public static T Closes<T>(this T button, string windowKey) where T : Button => button.Do(UICommands.HideWindow, windowKey);

    /// <summary>Adds one of the small components that screens consist of.</summary>
    public static T With<T, TComponent>(this T piece, Action<TComponent>? prepare = null)
        where T : Component where TComponent : Component, new()
    {
        piece.Object.Add(prepare);
        return piece;
    }

    private static T Add<T>(this T button, Delegate call, ParameterType type, EventActionParameters parameters) where T : Button
    {
        var method = call.Method;
        var mark = method.IsStatic ? typeof(EventMethodAttribute) : typeof(CallableAttribute);
        bool isOffered = method.IsDefined(mark, inherit: true);
        if (!isOffered || !method.IsStatic && call.Target is not EngineObject)
            throw new ArgumentException($"Buttons can't call {method.DeclaringType}.{method.Name}: it is not marked for them.");

        button.events.actions.Add(new EventAction
        {
            actionType = method.IsStatic ? ActionType.Static : ActionType.Instance,
            classType = method.DeclaringType!.FullName!,
            classMethod = method.Name,
            actionComponent = call.Target as EngineObject,
            parameterType = type,
            parameters = parameters,
        });
        return button;
    }
}
