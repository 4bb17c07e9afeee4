using Velmorin.Data.Config;

namespace Velmorin.States;

/// <summary>More sub-states from another place.</summary>
public class StatesConfigExtension : ConfigNodeExtension
{
    public List<SubStateData> subStates = [];

    public override Type ExtendedType => typeof(StateConfig);

    public override void MergeTo(ConfigNode node) => ((StateConfig)node).subStates.AddRange(subStates);
}
