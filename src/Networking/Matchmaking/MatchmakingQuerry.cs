namespace Velmorin.Networking.PhotonCore;

/// <summary>Which rooms are good enough, for some seconds.</summary>
/// <param name="seconds">Seconds to wait for others in a room before the next query.</param>
/// <param name="rawQuerry">Taken as it stands; null: made of the conditions.</param>
public sealed class MatchmakingQuerry(float seconds, string? rawQuerry = null)
{
    private readonly List<ParamCondition> conditions = [];

    public float TTL => seconds;

    public IReadOnlyList<ParamCondition> Conditions => conditions;

    public string querryRaw => rawQuerry ?? string.Join(" AND ", conditions.Select(condition => condition.rawQuerry));

    /// <summary>One for each property; a second one is refused.</summary>
    public void AddParamCondition(ParamCondition condition)
    {
        if (conditions.Exists(known => known.id == condition.id))
            Journal.Error($"THIS PARAMETER ALLREADY CONTINES CONDITION FOR THIS QUERRY: {condition.id}");
        else
            conditions.Add(condition);
    }
}
