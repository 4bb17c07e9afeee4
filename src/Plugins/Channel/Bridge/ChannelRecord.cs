using System.Text.Json;

namespace Kerbline.Plugins.Channel;

/// <summary>Reads a text of the channel. Whatever is wrong with it is a <see cref="FormatException"/> or a <see cref="JsonException"/>.</summary>
internal static class ChannelRecord
{
    public static JsonElement Read(string text) =>
        JsonElement.Parse(text) is { ValueKind: JsonValueKind.Object } record ? record : throw new FormatException("This is no record.");

    /// <param name="record">The whole.</param>
    /// <param name="key">Name of the value.</param>
    /// <param name="fallback">When it is missing; null: then it is an error.</param>
    public static string Text(this JsonElement record, string key, string? fallback = null) =>
        Find(record, key, fallback != null) is not { } value ? fallback!
        : value.ValueKind == JsonValueKind.String ? value.GetString()! : throw new FormatException($"'{key}' is no text.");

    public static bool Flag(this JsonElement record, string key, bool? fallback = null) =>
        Find(record, key, fallback != null) is not { } value ? fallback!.Value
        : value.ValueKind is JsonValueKind.True or JsonValueKind.False ? value.GetBoolean() : throw new FormatException($"'{key}' is neither true nor false.");

    /// <summary>By its exact name.</summary>
    public static T Name<T>(this JsonElement record, string key, T? fallback = null) where T : struct, Enum
    {
        if (Find(record, key, fallback != null) is not { } value)
            return fallback!.Value;

        string? name = value.ValueKind == JsonValueKind.String ? value.GetString() : null;
        return name != null && Enum.IsDefined(typeof(T), name) ? Enum.Parse<T>(name) : throw new FormatException($"'{key}' is unknown: {value}");
    }

    private static JsonElement? Find(JsonElement record, string key, bool mayBeMissing) =>
        record.TryGetProperty(key, out var value) ? value : mayBeMissing ? null : throw new FormatException($"'{key}' is missing.");
}
