using Kerbline.Engine.Drawing;

namespace OBRIN;

/// <summary>Hears how the search for an opponent goes, and what he says later.</summary>
public interface IMatchmakingHandler
{
    void OnImageMessageReceived(int imageId);

    void OnTextMessageReceived(string? text);

    void OnOpponentLeave();

    void OnRematchInvitationReceived(GameConnectionData data);

    void OnConnectionEstablished(GameConnectionData data);

    void OnConnectionFailed();

    void OnRematchFailed();

    void OnRematchSucceeded();

    void OnFriendInvitationFailed();

    void OnOpponentSettingsReceived(string? settings);

    void SetOpponentAvatar(Picture? picture);
}
