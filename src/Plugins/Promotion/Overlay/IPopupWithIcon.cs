/// <summary>A question with the picture of something that is promoted.</summary>
public interface IPopupWithIcon
{
    /// <summary>The text of the button.</summary>
    event AdActionString? ClickButtonEvent;

    bool IsAppInstalled(string appId);

    /// <param name="apps">Whose pictures may be needed.</param>
    void Initialize(Transform? parent, IReadOnlyList<string> apps);

    void ShowPopup(string appId, string title, string message, IReadOnlyList<string> buttons);
}
