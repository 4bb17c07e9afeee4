using System.Globalization;

namespace Velmorin.Serialization.Json;

/// <summary>Turns configured texts into values. Numbers have a point, whatever the player's language.</summary>
internal static class TextValues
{
    /// <summary>A text that does not fit gives the type's zero and an error line.</summary>
    /// <param name="type">What is wanted.</param>
    /// <param name="text">As it is written.</param>
    /// <param name="field">What gets it.</param>
    /// <param name="place">File and line.</param>
    public static object? Parse(Type type, string text, string field, string place)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string) || type == typeof(object))
            return text;

        try
        {
            if (type.IsEnum)
                return Enum.ToObject(type, int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture));

            if (type == typeof(float) || type == typeof(double) || type == typeof(decimal))
                return Convert.ChangeType(double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture), type);

            if (typeof(IConvertible).IsAssignableFrom(type))
                return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            // Told below.
        }

        Log.ErrorFormat(
            "Can't parse and match type for field: {0} with value '{1}' ({2}: it is no {3})",
            field,
            text,
            place,
            type.IsEnum ? $"number of {type.Name}" : type.Name);
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }
}
