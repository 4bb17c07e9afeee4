using Velmorin.Data.Config;

namespace NewGarage;

/// <summary>Section with what it costs to borrow a vehicle.</summary>
public class RentCarConfigNode : ConfigNode
{
    public const string configKey = "virovovIror_rent_car";

    public bool rentCarEnabled = true;

    /// <summary>One entry for each vehicle, by the number of its store item: coins, "v" for a clip, anything else for none.</summary>
    public string rentCarParam = "v;v;v;v;v;v;v;v;v;v;v;v;v;v;v;v;v;v;v;v";

    public override string Key => configKey;
}
