using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kerbline.Engine;

/// <summary>Stored values as one JSON object that people can read. A float always shows a point or an exponent.</summary>
internal static class PrefsFormat
{
    public static byte[] Write(OrderedDictionary<string, object> values)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var options = new JsonWriterOptions { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
        using (var json = new Utf8JsonWriter(buffer, options))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values)
            {
                json.WritePropertyName(key);
                if (value is string text)
                    json.WriteStringValue(text);
                else
                    json.WriteRawValue(value is float number ? Number(number) : ((int)value).ToString(CultureInfo.InvariantCulture));
            }

            json.WriteEndObject();
        }

        return buffer.WrittenSpan.ToArray();
    }

    /// <exception cref="JsonException">The file is damaged.</exception>
    public static OrderedDictionary<string, object> Read(byte[] content)
    {
        var values = new OrderedDictionary<string, object>();
        using var file = JsonDocument.Parse(content);
        if (file.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException("It holds no list of values.");

        foreach (var entry in file.RootElement.EnumerateObject())
            values[entry.Name] = Value(entry);

        return values;
    }

    private static object Value(JsonProperty entry) => entry.Value.ValueKind switch
    {
        JsonValueKind.String => entry.Value.GetString()!,
        JsonValueKind.Null => float.NaN,
        JsonValueKind.Number when entry.Value.TryGetInt32(out int whole) && IsWhole(entry.Value.GetRawText()) => whole,
        JsonValueKind.Number => float.Parse(entry.Value.GetRawText(), CultureInfo.InvariantCulture),
        _ => throw new JsonException($"The value of \"{entry.Name}\" is of no known kind.")
    };

    private static string Number(float number)
    {
        if (float.IsNaN(number))
            return "null";

        if (float.IsInfinity(number))
            return number > 0 ? "1e999" : "-1e999"; // read back as endless

        string text = number.ToString("R", CultureInfo.InvariantCulture);
        return IsWhole(text) ? text + ".0" : text;
    }

    private static bool IsWhole(string number) => number.AsSpan().IndexOfAny('.', 'e', 'E') < 0;
}
