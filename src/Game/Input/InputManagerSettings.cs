using DataManagement;

namespace VirovovIror.Controls;

/// <summary>
/// Pads that are built otherwise than others, such as a wheel with pedals. Ours is empty: who has such a pad packs one as
/// "Configuration/InputManager/InputManagerSettings.xml", and his profiles beside it.
/// </summary>
public class InputManagerSettings
{
    private const string folder = "Configuration/InputManager/";

    private static readonly XMLResourcesDataManager files = new();

    public PadLibrarySettings padLibrarySettings = new();

    /// <summary>Null when nobody has packed any.</summary>
    public static InputManagerSettings? Load() => files.LoadData<InputManagerSettings>(folder + nameof(InputManagerSettings));

    /// <summary>Null for a usual pad.</summary>
    public PadProfile? Find(string device, ProfileState state)
    {
        var profile = padLibrarySettings.alternativeDeviceProfiles.FirstOrDefault(pad => pad.deviceName == device)
            ?.deviceProfilesConfiguration.FirstOrDefault(known => known.profileState == state);
        return profile == null ? null : files.LoadData<PadProfile>(folder + profile.profileName);
    }
}

public class PadLibrarySettings
{
    public AlternativeDeviceProfiles[] alternativeDeviceProfiles = [];
}

public class AlternativeDeviceProfiles
{
    public string deviceName = "";
    public AlternativeProfileConfiguration[] deviceProfilesConfiguration = [];
}

public class AlternativeProfileConfiguration
{
    public ProfileState profileState;

    /// <summary>The file of a <see cref="PadProfile"/>.</summary>
    public string profileName = "";
}
