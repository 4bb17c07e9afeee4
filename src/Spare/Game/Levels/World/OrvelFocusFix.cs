using Performance;
using Velmorin.Data.Config;

namespace VirovovIror;

/// <summary>Holds the settings for a game that is out of sight.</summary>
public class OrvelFocusFix : Behaviour
{
    public MiscConfigNode? Config { get; private set; }

    protected override void Created() => Config = Core.Config.GetDeserializedContainer<MiscConfigNode>(MiscConfigNode.ConfigKey);
}

public class MiscConfigNode : ConfigNode
{
    public const string ConfigKey = "virovovIror_MiscConfig";

    public DevicePerformanceClass fpsReductionClass;

    public override string Key => ConfigKey;
}
