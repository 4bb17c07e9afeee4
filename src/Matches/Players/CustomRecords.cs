using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace OBRIN;

/// <summary>Records of the game's own that others may see at a player. A new one gets a line here.</summary>
[JsonSerializable(typeof(BestRanks))]
[JsonSerializable(typeof(DrivenCar))]
public sealed partial class CustomRecords : JsonSerializerContext
{
    /// <summary>Null when the player has none, or one that cannot be read.</summary>
    public static T? Read<T>(UserData? player) where T : class
    {
        try
        {
            return player?.customData?.GetValueOrDefault(typeof(T).Name) is { } text ? JsonSerializer.Deserialize(text, Of<T>()) : null;
        }
        catch (JsonException error)
        {
            Log.WarningFormat("{0} of a player cannot be read: {1}", typeof(T).Name, error.Message);
            return null;
        }
    }

    internal static JsonTypeInfo<T> Of<T>() => (JsonTypeInfo<T>?)Default.GetTypeInfo(typeof(T))
        ?? throw new ArgumentException($"Name {typeof(T).Name} in {nameof(CustomRecords)} first.");
}
