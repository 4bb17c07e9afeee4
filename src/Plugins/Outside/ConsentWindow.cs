using PM;
using Velmorin.UI;
using Velmorin.UI.Internal;

namespace Kerbline.Plugins.Outside;

/// <summary>Asks the player what he allows. He can say no to everything.</summary>
public abstract class ConsentWindow : ModalWindow
{
    public const string Template = "Screens/PrivacyQuestion";

    public const string WindowKey = "PrivacyQuestion";

    private Action<IReadOnlyDictionary<ConsentType, bool>?>? waiting;

    /// <param name="types">What is asked; what stands beside them on the window may be answered, too.</param>
    /// <param name="known">How its switches stand at first.</param>
    /// <param name="answer">Once.</param>
    public void Ask(
        IReadOnlyList<ConsentType> types, IReadOnlyDictionary<ConsentType, bool> known, Action<IReadOnlyDictionary<ConsentType, bool>?> answer)
    {
        Tell(null);
        waiting = answer;
        Present(types, known);
        Show();
    }

    /// <summary>Closing it in any way is a no.</summary>
    public override void Hide(HideCallArgs args)
    {
        Tell(Refusal);
        base.Hide(args);
    }

    /// <summary>What the window says when nothing is agreed to.</summary>
    protected abstract IReadOnlyDictionary<ConsentType, bool> Refusal { get; }

    protected abstract void Present(IReadOnlyList<ConsentType> types, IReadOnlyDictionary<ConsentType, bool> known);

    protected void Answer(IReadOnlyDictionary<ConsentType, bool> agreements)
    {
        Tell(agreements);
        Hide();
    }

    private void Tell(IReadOnlyDictionary<ConsentType, bool>? agreements)
    {
        var answer = waiting;
        waiting = null;
        answer?.Invoke(agreements);
    }
}
