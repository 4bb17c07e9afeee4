using System.Buffers;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kerbline.Engine;

/// <summary>
/// Stored values as one JSON object that people can read and change. A float always shows a point or an exponent. Long texts are
/// records that nobody writes by hand: a seal over them tells damage from a change that a person has made.
/// </summary>
internal static class PrefsFormat
{
    private const string Seal = "sealOfRecords";
    private const int ShortestRecord = 100;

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
                    json.WriteRawValue(Raw(value));
            }

            json.WriteString(Seal, SealOf(values));
            json.WriteEndObject();
        }

        return buffer.WrittenSpan.ToArray();
    }

    /// <summary>Files without a seal are taken as they are.</summary>
    /// <exception cref="JsonException">The file is damaged.</exception>
    public static OrderedDictionary<string, object> Read(ReadOnlyMemory<byte> content)
    {
        if (content.Span.StartsWith<byte>([0xEF, 0xBB, 0xBF]))
            content = content[3..]; // some editors leave this mark

        OrderedDictionary<string, object> values;
        try
        {
            values = ReadValues(content);
        }
        catch (InvalidOperationException error)
        {
            throw new JsonException($"It holds letters that do not exist. {error.Message}", error);
        }

        if (values.Remove(Seal, out object? seal) && !seal.Equals(SealOf(values)))
            throw new JsonException("A record in it is not as it was written.");

        return values;
    }

    private static OrderedDictionary<string, object> ReadValues(ReadOnlyMemory<byte> content)
    {
        var values = new OrderedDictionary<string, object>();
        using var file = JsonDocument.Parse(content);
        if (file.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException("It holds no list of values.");

        foreach (var entry in file.RootElement.EnumerateObject())
            values[entry.Name] = Value(entry.Value);

        return values;
    }

    private static object Value(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString()!,
        JsonValueKind.Null => float.NaN,
        JsonValueKind.Number when value.TryGetInt32(out int whole) && IsWhole(value.GetRawText()) => whole,
        JsonValueKind.Number => float.Parse(value.GetRawText(), CultureInfo.InvariantCulture),
        _ => new ForeignValue(value.GetRawText())
    };

    private static string SealOf(OrderedDictionary<string, object> values)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var (key, value) in values)
        {
            if (value is not string { Length: >= ShortestRecord } record)
                continue;

            hash.AppendData(MemoryMarshal.AsBytes(key.AsSpan()));
            hash.AppendData(MemoryMarshal.AsBytes(record.AsSpan()));
        }

        return Convert.ToHexString(hash.GetHashAndReset(), 0, 8);
    }

    private static string Raw(object value) => value switch
    {
        float number => Number(number),
        ForeignValue foreign => foreign.Json,
        _ => ((int)value).ToString(CultureInfo.InvariantCulture)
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

    /// <summary>Of a kind that only a newer game knows; it is kept as it is.</summary>
    private sealed record ForeignValue(string Json);
}
