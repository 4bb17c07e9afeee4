using Velmorin.Data.Config;

namespace OBRIN;

/// <summary>Section that says which windows of the mode are there, and when.</summary>
public class OBRINWindowConfig : ConfigNode
{
    public const string ConfigKey = "OBRINWindows";

    /// <summary>Windows that are only there in one state of the game.</summary>
    public List<WindowGroupOfState> StateWindowGroups = [];

    /// <summary>Windows that are there from the first sign-in on.</summary>
    public List<string> InterstateWindowGroup = [];

    public override string Key => ConfigKey;
}

public class WindowGroupOfState : DataObject
{
    /// <summary>Key of the state.</summary>
    public string onState = "";
    public List<string> windowKeys = [];
}
