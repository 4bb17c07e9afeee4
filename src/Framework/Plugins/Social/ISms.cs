namespace Velmorin.Plugins.Social;

/// <summary>Messages to telephones, written by the player.</summary>
public interface ISms
{
    void Initialize();

    void Deinitialize();

    bool IsAvailable();

    /// <summary>False: there is nothing to write them with.</summary>
    bool ShowComposer(string body);

    bool ShowComposer(string[] recipients, string body);
}
