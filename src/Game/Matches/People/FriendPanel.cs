using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>A friend who can get a gift, or be asked for one. Goes once that is on its way.</summary>
public class FriendPanel : IScrollableElement
{
    public PictureWidget playerAvatar = null!;
    public Label nameLabel = null!;
    public SceneObject? sendButton;
    public SceneObject? requestButton;

    [Copied(false)] public Friend? displayedFriend { get; private set; }

    public override void DisplayValue(object? value)
    {
        displayedFriend = value as Friend;
        Object.Active = displayedFriend != null;
        if (displayedFriend is not { } friend)
            return;

        playerAvatar.Picture = ResourcesManager.GetAvatar(friend.id, friend.userData);
        nameLabel.SetTextDirectly(friend.name);
        bool isRequest = ScreenControl.GetWindow<GiftsWindowControl>()?.state == GiftsWindowControl.State.RequestingGifts;
        sendButton?.Active = !isRequest;
        requestButton?.Active = isRequest;
    }

    [Callable]
    public void SendButton() => Send(GiftType.Standard);

    [Callable]
    public void RequestButton() => Send(GiftType.Request);

    private void Send(GiftType type)
    {
        if (displayedFriend is not { } friend)
            return;

        GiftManager.Send(type, friend.id);
        ScreenControl.GetWindow<GiftsWindowControl>()?.ShowRest();
    }
}
