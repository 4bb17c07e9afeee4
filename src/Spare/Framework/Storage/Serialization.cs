namespace DataManagement;

/// <summary>Packaged XML files that are known by name.</summary>
public static class Serialization
{
    public enum XMLFile
    {
        iospluginmanager = 0,
    }

    public static string GetFileDirectory(XMLFile file)
    {
        if (file == XMLFile.iospluginmanager)
            return "PluginManager/common/iospluginmanager";

        Log.Error($"file: {file} directory is not defined in serialization");
        return "";
    }

    /// <summary>Null when the file is missing or unreadable.</summary>
    public static T? DeserializeXML<T>(string path) where T : class => Serializer.DeserializeXML<T>(Assets.Bytes(path));

    public static T? DeserializeXML<T>(XMLFile file) where T : class => DeserializeXML<T>(GetFileDirectory(file));

    /// <param name="directory">Taken as a folder.</param>
    public static T? DeserializeXML<T>(XMLFile directory, string fileName) where T : class =>
        DeserializeXML<T>($"{GetFileDirectory(directory)}/{fileName}");
}
