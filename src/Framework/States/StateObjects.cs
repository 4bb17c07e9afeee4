using Velmorin.Utility;

namespace Velmorin.States;

/// <summary>The one object of each state and sub-state that is in use.</summary>
internal sealed class StateObjects(ConfigReader configReader)
{
    private readonly Dictionary<string, State> loadedStates = [];

    /// <summary>A copy: it may be walked over several frames.</summary>
    public IReadOnlyList<SubState> SubStates => [.. loadedStates.Values.OfType<SubState>()];

    /// <summary>Made when there is none yet; null, and an error line, when the configuration does not allow it.</summary>
    public State? Get(string key, bool isSubstate)
    {
        if (key == "")
        {
            Log.Error("Requested state instance, but the state key can't be empty!");
            return null;
        }

        if (loadedStates.TryGetValue(Name(key, isSubstate), out var known))
            return known;

        string? type = isSubstate ? configReader.GetSubstateData(key)?.type : configReader.GetStateData(key)?.type;
        if (type == null)
            return null;

        var made = isSubstate ? ReflectionUtility.CreateInstance<SubState>(type) : ReflectionUtility.CreateInstance<State>(type);
        if (made == null)
        {
            Log.ErrorFormat("Can't create state instance of type: {0}", type);
            return null;
        }

        made.Key = key;
        loadedStates[Name(key, isSubstate)] = made;
        return made;
    }

    public SubState? FindSubstate(string key) => loadedStates.GetValueOrDefault(Name(key, true)) as SubState;

    public void Remove(State state) => loadedStates.Remove(Name(state.Key, state is SubState));

    /// <summary>A state and a sub-state may share a key.</summary>
    private static string Name(string key, bool isSubstate) => isSubstate ? "sub_" + key : key;
}
