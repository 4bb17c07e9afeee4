using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kerbline.Contracts;

/// <summary>
/// Lists have something at each place, so that nobody who reads one has to look. One with a gap is refused as other mistakes are.
/// </summary>
internal sealed class WholeLists : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => typeToConvert.IsSZArray && !typeToConvert.GetElementType()!.IsValueType;

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(typeToConvert.GetElementType()!))!;

    private sealed class Of<T> : JsonConverter<T[]> where T : class
    {
        public override T[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartArray)
                throw new JsonException("This is no list.");

            var entries = new List<T>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                entries.Add(JsonSerializer.Deserialize<T>(ref reader, options) ?? throw new JsonException("A list has a gap."));

            return [.. entries];
        }

        public override void Write(Utf8JsonWriter writer, T[] value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            foreach (var entry in value)
                JsonSerializer.Serialize(writer, entry, options);

            writer.WriteEndArray();
        }
    }
}
