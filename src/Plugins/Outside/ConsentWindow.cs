using PM;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using Velmorin.UI.Internal;

namespace Kerbline.Plugins.Outside;

/// <summary>Asks the player what he allows. He can say no to everything.</summary>
public abstract class ConsentWindow : ModalWindow
{
    public const string Template = "Screens/PrivacyQuestion";

    public const string WindowKey = "PrivacyQuestion";

    private Action<IReadOnlyDictionary<ConsentType, bool>?>? waiting;

    /// <summary>A purchase that needs his word waits for it under the cover.</summary>
    public override int RenderLayer => ActivityWindow.LayerOfQuestion(base.RenderLayer);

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

    /// <summary>Only a button is an answer. Who closes it allows nothing, and is asked again another time.</summary>
    public override void Hide(HideCallArgs args)
    {
        Tell(null);
        base.Hide(args);
    }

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
