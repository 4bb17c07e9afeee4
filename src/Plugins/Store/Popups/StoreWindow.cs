using Velmorin.Events;
using Velmorin.UI;
using Velmorin.UI.Internal;

namespace TarvoStore.UI;

/// <summary>Asks or tells something about one item. It answers once each time it is shown, however it closes.</summary>
public class StoreWindow : ModalWindow
{
    private Action<bool>? lastCallback;

    /// <summary>Empty: it is about no single item.</summary>
    protected string lastPurchasedItem = "";

    public virtual void Show(string? purchasedItem, Action<bool>? callback)
    {
        (lastPurchasedItem, lastCallback) = (purchasedItem ?? "", callback);
        Show(null, () => Tell(false));
    }

    /// <summary>For its buttons: true goes on.</summary>
    [Callable]
    public void CallBack(bool result)
    {
        // Whoever waits may show the next window: this one is told to go first.
        var callback = lastCallback;
        lastCallback = null;
        Hide();
        callback?.Invoke(result);
    }

    public override void Hide(HideCallArgs args)
    {
        base.Hide(args);
        Tell(false);
    }

    private void Tell(bool result)
    {
        var callback = lastCallback;
        lastCallback = null;
        callback?.Invoke(result);
    }
}
