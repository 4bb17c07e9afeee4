using System.Reflection;
using System.Text.RegularExpressions;
using VirovovIror;

namespace Kerbline.Content.Tests.Levels;

/// <summary>
/// What a player sees, hears and has set in one moment: all that can be set from outside on whatever is switched on in the scenes, and the
/// values that parts of the game share.
/// </summary>
internal sealed partial class Appearance
{
    private static readonly Dictionary<Type, PropertyInfo[]> settable = [];
    private readonly Dictionary<string, (Type Type, object?[] Values)> parts = [];

    public Appearance()
    {
        var paths = new Dictionary<Transform, string>();
        var counts = new Dictionary<string, int>();
        foreach (var part in World.FindAll<Component>())
        {
            var place = part.Transform;
            if (!paths.TryGetValue(place, out string? path))
            {
                path = (place.Parent == null ? "" : paths[place.Parent] + "/") + place.Name;
                int number = counts[path] = counts.GetValueOrDefault(path) + 1;
                paths[place] = path += number > 1 ? $" {number}" : "";
            }

            Note($"{path} {part.GetType().Name}", part.GetType(), part);
        }

        foreach (var type in typeof(World).Assembly.GetExportedTypes().Where(type => type is { IsAbstract: true, IsSealed: true }))
            Note(type.Name, type, null);

        foreach (var key in typeof(PropertyKeys).GetFields())
            parts[key.Name] = (key.FieldType, [key.FieldType.GetProperty("Value")!.GetValue(key.GetValue(null))]);
    }

    /// <summary>What is not the same in another moment. The names have no numbers, for cars and people take turns.</summary>
    public IEnumerable<(string Name, string Both)> Unlike(Appearance other)
    {
        foreach (string name in parts.Keys.Union(other.parts.Keys))
        {
            bool isHere = parts.TryGetValue(name, out var mine), isThere = other.parts.TryGetValue(name, out var theirs);
            if (!(isHere && isThere))
                yield return (Digits().Replace(name, "#"), $"{name} is {(isHere ? "gone" : "new")}");

            for (int i = 0; isHere && isThere && i < mine.Values.Length; i++)
            {
                if (!IsSame(mine.Values[i], theirs.Values[i]))
                {
                    string value = mine.Values.Length == 1 ? name : $"{name}.{Settable(mine.Type)[i].Name}";
                    yield return (Digits().Replace(value, "#"), $"{value}: {mine.Values[i] ?? "null"} became {theirs.Values[i] ?? "null"}");
                }
            }
        }
    }

    private static bool IsSame(object? one, object? other) => (one, other) switch
    {
        (float a, float b) => IsNear(a, b),
        (Vector2 a, Vector2 b) => IsNear(a.X, b.X) && IsNear(a.Y, b.Y),
        (Vector3 a, Vector3 b) => IsNear(a.X, b.X) && IsNear(a.Y, b.Y) && IsNear(a.Z, b.Z),
        (Color a, Color b) => IsNear(a.R, b.R) && IsNear(a.G, b.G) && IsNear(a.B, b.B) && IsNear(a.A, b.A),
        (Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > 0.9999f,
        _ => Equals(one, other)
    };

    private static bool IsNear(float one, float other) => one == other || MathF.Abs(one - other) < 0.01f * MathF.Max(1, MathF.Abs(one));

    private static PropertyInfo[] Settable(Type type)
    {
        if (!settable.TryGetValue(type, out var found))
        {
            settable[type] = found = [.. type.GetProperties().Where(property =>
                property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } && property.GetIndexParameters().Length == 0
                && property.DeclaringType!.Assembly == typeof(World).Assembly
                && (property.DeclaringType != typeof(Transform) || property.Name is "LocalPosition" or "LocalRotation" or "LocalScale"))];
        }

        return found;
    }

    private void Note(string name, Type type, object? part) =>
        parts[name] = (type, [.. Settable(type).Select(property => Kept(property.GetValue(part)))]);

    /// <summary>Other things go on changing, so only their names are kept.</summary>
    private static object? Kept(object? value) => value switch
    {
        null or string or ValueType => value,
        EngineObject thing => thing.IsAlive ? thing.Name : "gone",
        _ => value.GetType().Name
    };

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
