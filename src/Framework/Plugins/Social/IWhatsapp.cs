namespace Velmorin.Plugins.Social;

/// <summary>Messages to friends through their own program.</summary>
public interface IWhatsapp
{
    void Initialize();

    void Deinitialize();

    bool IsAvailable();

    void SendMessage(string message);
}
