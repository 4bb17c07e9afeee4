using Velmorin.Hosting;

namespace PM;

/// <summary>A question with a picture from any address.</summary>
public interface IPopupWithImg
{
    /// <summary>The text of the button.</summary>
    event AdActionString? ClickButtonEvent;

    event AdAction? DisableAllTouchesEvent;

    event AdAction? EnableAllTouchesEvent;

    void Initialize(Transform? parent);

    void ShowPopup(string imgUrl, string title, string message, string[] buttons);
}
