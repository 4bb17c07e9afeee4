using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>A gift to open, or a friend's wish for one.</summary>
public class GiftPanel : IScrollableElement
{
    public SceneObject acceptButton = null!;
    public SceneObject sendButton = null!;
    public Label messageLabel = null!;
    public Label nameLabel = null!;
    public PictureWidget playerAvatar = null!;

    [Copied(false)] public GiftMessage? displayedMessage { get; private set; }

    private static GiftsWindowControl? Window => ScreenControl.GetWindow<GiftsWindowControl>();

    public override void DisplayValue(object? value)
    {
        displayedMessage = value as GiftMessage;
        Object.Active = displayedMessage != null;
        if (displayedMessage is { } message)
            DisplayGift(message);
    }

    [Callable]
    public void AcceptButton()
    {
        if (displayedMessage is { } message)
            Window?.AcceptGift(message);
    }

    [Callable]
    public void SendButton()
    {
        if (displayedMessage is { } message)
            Window?.SendBack(message);
    }

    protected virtual void DisplayGift(GiftMessage message)
    {
        var friend = FriendList.All.FirstOrDefault(friend => friend.id == message.friendId);
        playerAvatar.Picture = ResourcesManager.GetAvatar(message.friendId, friend?.userData);
        nameLabel.SetTextDirectly(friend?.name ?? message.friendName);
        bool isGift = message.type == GiftType.Standard;
        acceptButton.Active = isGift;
        sendButton.Active = !isGift && !message.IsForTomorrow;
        if (isGift)
            messageLabel.SetText("giftsCame", TextUtils.IntFormater(message.giftAmount));
        else
            messageLabel.SetText(message.IsForTomorrow ? "giftsTomorrow" : "giftsWants");
    }
}
