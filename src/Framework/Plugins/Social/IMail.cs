namespace Velmorin.Plugins.Social;

/// <summary>Mail, begun by the game and sent by the player.</summary>
public interface IMail
{
    void Initialize();

    void Deinitialize();

    void ShowComposer(string toAddress, string subject, string text, bool isHtml);

    void ShowComposer(string toAddress, string subject, string text, string imageUrl);
}
