namespace Velmorin.UI;

/// <summary>Stores a new value and tells whether it was another one.</summary>
internal static class SetPropertyUtility
{
    public static bool SetClass<T>(ref T? current, T? value) where T : class => Set(ref current, value);

    public static bool SetStruct<T>(ref T current, T value) where T : struct => Set(ref current, value);

    public static bool SetColor(ref Color current, Color value) => Set(ref current, value);

    public static bool Set<T>(ref T current, T value)
    {
        if (EqualityComparer<T>.Default.Equals(current, value))
            return false;

        current = value;
        return true;
    }
}
