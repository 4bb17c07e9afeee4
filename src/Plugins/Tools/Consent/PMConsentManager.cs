using Velmorin.Hosting;

namespace PM;

/// <summary>Takes the news of the form for consents, which knows this object by its name.</summary>
public sealed class PMConsentManager : Behaviour
{
    public event AdAction? ConsentCloseEvent;

    public event AdAction? ConsentLoadFailEvent;

    /// <summary>JSON, see <see cref="ConsentManager"/>.</summary>
    public event AdActionString? UserChooseConsentEvent;

    [Callable]
    public void ConsentClose(string text) => EachHandler.Call(ConsentCloseEvent, handler => handler());

    [Callable]
    public void LoadConsentFail(string text) => EachHandler.Call(ConsentLoadFailEvent, handler => handler());

    [Callable]
    public void UserChooseConsent(string text) => EachHandler.Call(UserChooseConsentEvent, handler => handler(text));
}
