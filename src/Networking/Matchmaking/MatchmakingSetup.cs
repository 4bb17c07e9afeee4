namespace Velmorin.Networking.PhotonCore;

/// <summary>What this player offers, and whom he looks for: first the best company, then less and less.</summary>
/// <param name="lobby">Lobby of all who search in this way.</param>
public sealed class MatchmakingSetup(string lobby)
{
    private readonly Dictionary<PARAMETER_ID, MatchmakingParameter> parameters = [];
    private readonly List<MatchmakingQuerry> queries = [];

    public string bucket => lobby;

    public IReadOnlyDictionary<PARAMETER_ID, MatchmakingParameter> Parameters => parameters;

    public IReadOnlyList<MatchmakingQuerry> querries => queries;

    public void SetParameter(PARAMETER_ID id, MatchmakingParameter parameter)
    {
        if (!parameters.TryAdd(id, parameter))
            Journal.Error($"THIS ID IS ALREADY USED: {id}");
    }

    /// <summary>Refused when it asks for something that this player himself has not said, or has said in another kind.</summary>
    public void AddMatchmakingQuerry(MatchmakingQuerry querry)
    {
        foreach (var condition in querry.Conditions)
        {
            if (!parameters.TryGetValue(condition.id, out var own))
            {
                Journal.Error($"CONDITION USING NOT EXISTING PARAMETER: {condition.id}");
                return;
            }

            if (condition.type != null && condition.type != own.type)
            {
                Journal.Error($"CONDITION IS FOR TYPE: {condition.type.Name} BUT PARAMETER IS TYPE: {own.type.Name}");
                return;
            }
        }

        queries.Add(querry);
    }
}
