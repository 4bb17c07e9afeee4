namespace DataManagement;

/// <summary>Settings that come with the program.</summary>
public abstract class DataObjectSettings : DataObject
{
    public const string SettingsDirectory = "Configuration/";

    /// <summary>Null when they are missing or of another class.</summary>
    /// <param name="subdirectory">With its "/" at the end.</param>
    public static T? LoadSettingsResource<T>(string fileName, string subdirectory) where T : DataObjectSettings =>
        Assets.Load<T>(SettingsDirectory + subdirectory + fileName);
}
