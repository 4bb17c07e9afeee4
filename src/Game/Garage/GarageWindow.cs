using Velmorin;
using Velmorin.Items;

namespace GarageWindowConfig;

/// <summary>One garage as the screens know it: its colour, and its neighbours in the ring of garages.</summary>
public class GarageWindow : Item
{
    /// <summary>Name of its panel, such as "CAR_GARAGE".</summary>
    public string id = "";
    public Color garageColor = Color.White;
    public string GarageWindowIcon = "";
    public string previousGarage = "";
    public string nextGarage = "";

    public override string ID => id;

    public override string? DisplayNameKey => id;
}

public class GarageWindowsConfigNode : ItemsConfigNode<GarageWindow>
{
    public const string configKey = "virovovIror_garageWindows";

    public override string Key => configKey;
}

/// <summary>Loads the garages at start. They stay known to the end of the run.</summary>
public class GarageWindows : ItemsGroup<GarageWindow>, ICoreModule
{
    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        LoadSection<GarageWindowsConfigNode>(GarageWindowsConfigNode.configKey, "GarageWindows");
        IsInitialized = true;
    }

    public void Deinitialize() => IsInitialized = false;
}
