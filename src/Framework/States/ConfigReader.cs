namespace Velmorin.States;

/// <summary>Answers what the configuration says about states. The first entry that fits counts; keys are exact.</summary>
public sealed class ConfigReader
{
    public ConfigReader()
    {
        Config = Core.Config.GetDeserializedContainer<StateConfig>(StateConfig.ConfigKey);
        Config.IsDefaultConfig = !Core.Config.ContainsContainerKey(StateConfig.ConfigKey);
    }

    public StateConfig Config { get; }

    /// <summary>Null, and an error line, for an unknown key. Built-in states have plain defaults.</summary>
    public StateData? GetStateData(string key)
    {
        if (StateConfig.CoreInternalStateKeys.Contains(key))
            return new StateData();

        var data = Config.states.Find(state => state.key == key);
        if (data == null)
            Log.ErrorFormat("Can't find state with key in StateConfig ({0})", key);

        return data;
    }

    public SubStateData? GetSubstateData(string key)
    {
        var data = Config.subStates.Find(state => state.key == key);
        if (data == null)
            Log.ErrorFormat("Can't find substate with key in StateConfig ({0})", key);

        return data;
    }

    /// <summary>Empty, and an error line, for a class that is not configured.</summary>
    public string GetStateKeyForType(Type type, bool isSubstate)
    {
        string? key = isSubstate
            ? Config.subStates.Find(state => state.type == type.FullName)?.key
            : Config.states.Find(state => state.type == type.FullName)?.key;
        if (key == null)
            Log.ErrorFormat("Can't find state key correpsonding type ({0})", type.FullName);

        return key ?? "";
    }

    /// <summary>For a start from any scene: the state that names it, else the one that makes it active. Empty, and a warning, without one.</summary>
    public string GetStateKeyForLaunchScene(string scenePath)
    {
        string scene = Path.GetFileNameWithoutExtension(scenePath);
        var found = Config.states.Find(state => state.defaultForEditorScene.Contains(scenePath))
            ?? Config.states.Find(state => state.scenes.ElementAtOrDefault(state.activeSceneIndex) == scene);
        if (found == null)
            Log.WarningFormat("Can't find scene in StateConfig ({0})", scenePath);

        return found?.key ?? "";
    }
}
