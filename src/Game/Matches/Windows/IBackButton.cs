using Velmorin.UI;

namespace OBRIN;

/// <summary>
/// A window of the mode that does something of its own when the player goes back, whatever state is active: after a payment or a promotion
/// that is not always the mode's own.
/// </summary>
public interface IBackButton : IBackRequestHandler
{
    void BackButton();

    void IBackRequestHandler.ProcessBackRequest() => BackButton();
}
