using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace OBRIN;

/// <summary>Records of the game's own that others may see at a player. A new one gets a line here.</summary>
[JsonSerializable(typeof(BestRanks))]
public sealed partial class CustomRecords : JsonSerializerContext
{
    internal static JsonTypeInfo<T> Of<T>() => (JsonTypeInfo<T>?)Default.GetTypeInfo(typeof(T))
        ?? throw new ArgumentException($"Name {typeof(T).Name} in {nameof(CustomRecords)} first.");
}
