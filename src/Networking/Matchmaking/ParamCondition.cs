namespace Velmorin.Networking.PhotonCore;

/// <summary>What one property of a room must be.</summary>
public sealed class ParamCondition
{
    /// <summary>A clause as it stands.</summary>
    public ParamCondition(PARAMETER_ID id, string rawQuerry, bool areYouSureYouWantToUseRawQuerry) =>
        (this.id, this.rawQuerry) = (id, rawQuerry);

    public ParamCondition(PARAMETER_ID id, int exactValue) : this(id, $"{id} = {exactValue}", typeof(int)) { }

    public ParamCondition(PARAMETER_ID id, IReadOnlyList<int> anyof) : this(id, $"{id} IN ({string.Join(", ", anyof)})", typeof(int)) { }

    public ParamCondition(PARAMETER_ID id, int min, int max) : this(id, $"{id} BETWEEN {min} AND {max}", typeof(int)) { }

    public ParamCondition(PARAMETER_ID id, string exactValue) : this(id, $"{id} = {Quote(exactValue)}", typeof(string)) { }

    public ParamCondition(PARAMETER_ID id, IReadOnlyList<string> anyof) :
        this(id, $"{id} IN ({string.Join(", ", anyof.Select(Quote))})", typeof(string))
    { }

    private ParamCondition(PARAMETER_ID id, string rawQuerry, Type type) => (this.id, this.rawQuerry, this.type) = (id, rawQuerry, type);

    public PARAMETER_ID id { get; }

    public string rawQuerry { get; }

    /// <summary>Null for a clause that is taken as it stands.</summary>
    public Type? type { get; }

    private static string Quote(string text) =>
        text.Contains('\'') ? throw new ArgumentException("A quote would end the text.", nameof(text)) : $"'{text}'";
}
