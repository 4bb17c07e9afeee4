/*
 * Loads the root of each screen and walks its children, components and their public members by
 * reflection, collecting a sentence for each problem. The constructor does all the work: it first
 * gathers the known keys, then sends each root through Look, so Problems is complete once it
 * returns. Look and LookInside call each other to get into lists and plain classes, and the Check
 * methods judge single values. They share the field place, which names the component being looked
 * at.
 */
using System.Reflection;
using Velmorin;
using Velmorin.Audio.Config;
using Velmorin.Data;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror;

namespace Kerbline.Content.Screens;

/// <summary>
/// Builds screens without showing them and names all that would fail later: fields that may not be null and are, actions that do
/// not exist, and texts, windows, sounds and values that nobody knows. Needs <see cref="ScreenStand.Start"/>.
/// </summary>
public sealed class ScreenCheck
{
    private const BindingFlags members = BindingFlags.Instance | BindingFlags.Public;

    private readonly NullabilityInfoContext nullability = new();
    /// <summary>
    /// CheckKey indexes this directly, so a KeyKind without a set here throws as soon as a key of
    /// that kind is met.
    /// </summary>
    private readonly Dictionary<KeyKind, HashSet<string>> known;
    private readonly List<string> problems = [];
    private string place = "";

    public ScreenCheck(IEnumerable<ScreenPlan> screens)
    {
        var config = Core.Config;
        var sounds = config.GetDeserializedContainer<AudioConfig>(AudioConfig.ConfigKey);
        known = new()
        {
            [KeyKind.Text] = [.. config.GetContainer("localeConfig/localization/english")!.Properties.Keys],
            [KeyKind.Sound] = [.. sounds.audioData.Select(sound => sound.key)],
            [KeyKind.Property] = [.. Constants(typeof(PropertyKeys)).Select(key => (string)((dynamic)key).Key)],
        };
        // All roots are loaded before any is looked at, because a screen may name the window of a
        // later one.
        SceneObject[] roots = [.. screens.Select(plan => Assets.Load<SceneObject>(plan.Path)!)];
        // A root without a window adds an empty key, which excuses nothing, since CheckKey passes
        // over empty texts anyway.
        known[KeyKind.Window] = [.. roots.Select(root => root.Get<Window>()?.Key ?? "")];
        foreach (var root in roots)
            Look(root, root.Get<Window>()?.Key ?? root.Name);
    }

    /// <summary>One line for each, with its place. Empty when all is well.</summary>
    public IReadOnlyList<string> Problems => problems;

    private static IEnumerable<object> Constants(params ReadOnlySpan<Type> types)
    {
        // Filled at once instead of yielded, since an iterator cannot take a span as parameter.
        // The caller reads Key from each value through dynamic, so each public static field must
        // hold something with a Key that is a string.
        var values = new List<object>();
        foreach (var type in types)
            values.AddRange(type.GetFields(BindingFlags.Static | BindingFlags.Public).Select(field => field.GetValue(null)!));

        return values;
    }

    private void Look(SceneObject item, string path)
    {
        foreach (var component in item.Components)
        {
            // Has to be set before the component is looked at, as every sentence written on the
            // way down begins with it.
            place = $"{path}, {component.GetType().Name}";
            if (IsOurs(component.GetType()))
                Look(component);
        }

        for (int i = 0; i < item.Transform.ChildCount; i++)
        {
            var child = item.Transform.Child(i).Object;
            Look(child, $"{path}/{child.Name}");
        }
    }

    /// <summary>The members of a component, or of a plain class inside it.</summary>
    private void Look(object owner)
    {
        // Fields that a component of ours inherits from the engine are left out. Problems in
        // nested objects carry the place of the component, with only the name of the inner field.
        foreach (var field in owner.GetType().GetFields(members).Where(field => IsOurs(field.DeclaringType!)))
        {
            object? value = field.GetValue(owner);
            CheckNull(value, nullability.Create(field), field.Name);
            CheckKey(value, field.GetCustomAttribute<KeyOfAttribute>(), field.Name);
            LookInside(value);
        }

        foreach (var property in owner.GetType().GetProperties(members).Where(property => IsOurs(property.DeclaringType!)))
        {
            // Runs only the getters of marked properties, since a getter may do more than hand out
            // a value.
            if (property.GetCustomAttribute<KeyOfAttribute>() is { } key)
                CheckKey(property.GetValue(owner), key, property.Name);
        }
    }

    private void LookInside(object? value)
    {
        // Event comes first so that it gets its own check. Strings are kept from the list case,
        // which would walk them letter by letter.
        switch (value)
        {
            case Event actions:
                CheckActions(actions);
                break;
            case System.Collections.IEnumerable list and not string:
                foreach (object? entry in list)
                    LookInside(entry);

                break;
            // Engine objects and delegates are not followed, or the walk would leave the component
            // it is looking at. Plain objects must not refer back to each other, as nothing
            // remembers which were visited.
            case not null and not EngineObject and not Delegate when value.GetType().IsClass && IsOurs(value.GetType()):
                Look(value);
                break;
        }
    }

    private void CheckNull(object? value, NullabilityInfo allowed, string member)
    {
        // WriteState is NotNull only where the declaration forbids null. Fields without
        // nullability information count as unknown and pass.
        if (value == null && allowed.WriteState == NullabilityState.NotNull)
            problems.Add($"{place}: {member} is empty.");
    }

    private void CheckKey(object? value, KeyOfAttribute? key, string member)
    {
        // Null and empty texts name nothing and pass here; a null that is not allowed is left to
        // CheckNull.
        if (key != null && value is string { Length: > 0 } text && !known[key.Kind].Contains(text))
            problems.Add($"{place}: {member} names the {key.Kind.ToString().ToLowerInvariant()} \"{text}\", which is not there.");
    }

    private void CheckActions(Event actions)
    {
        var refused = new List<string>();
        void Listen(JournalLine line) => refused.Add(line.Text);
        // Listens only while Initialize runs, so that each line written to the journal in that
        // time becomes a problem of this component.
        Journal.Written += Listen;
        actions.Initialize(); // says what it cannot find
        Journal.Written -= Listen;
        problems.AddRange(refused.Select(line => $"{place}: {line}"));
        foreach (var action in actions.actions)
        {
            // A type or method that is not found leaves parameter null, and CheckKey then does
            // nothing. Otherwise the attribute on the method's first parameter tells what kind of
            // key the string has to be.
            var method = Velmorin.Utility.ReflectionUtility.GetType(action.classType)?.GetMethod(
                action.classMethod, members | BindingFlags.Static | BindingFlags.NonPublic);
            var parameter = method?.GetParameters().FirstOrDefault();
            if (action.parameterType == ParameterType.String)
                CheckKey(action.parameters.stringParameter, parameter?.GetCustomAttribute<KeyOfAttribute>(), action.classMethod);
        }
    }

    /// <summary>The engine's own kinds look after themselves.</summary>
    private static bool IsOurs(Type type) =>
        type.Assembly != typeof(SceneObject).Assembly && type.Assembly != typeof(string).Assembly;
}
