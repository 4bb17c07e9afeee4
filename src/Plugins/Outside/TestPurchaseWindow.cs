using Velmorin.Events;
using Velmorin.States;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using Velmorin.UI.Internal;

namespace Kerbline.Plugins.Outside;

/// <summary>Stands for the window of a real shop. It lies over everything, as that one would, also over a game that waits.</summary>
public abstract class TestPurchaseWindow : ModalWindow
{
    public const string Template = "Screens/TestPurchase";

    private Action<TrialEnd>? waiting;

    public override int RenderLayer => ActivityWindow.RenderingLayer + 1;

    /// <param name="product">On sale.</param>
    /// <param name="number">Of the receipt.</param>
    /// <param name="answer">Once.</param>
    public void Ask(InappProduct product, long number, Action<TrialEnd> answer)
    {
        waiting = answer;
        Present(product, number);
        Show(new ShowCallArgs { SkipQueue = true });
    }

    [Callable]
    public void Answer(int end)
    {
        Tell((TrialEnd)end);
        Hide();
    }

    /// <summary>Closing it in any other way buys nothing.</summary>
    public override void Hide(HideCallArgs args)
    {
        args.SkipQueue = true;
        base.Hide(args);
        Tell(TrialEnd.Cancelled);
    }

    protected abstract void Present(InappProduct product, long number);

    protected override void Initialize()
    {
        base.Initialize();
        Listen(() => Core.States.ActiveStateWillChange += LeaveWithState, () => Core.States?.ActiveStateWillChange -= LeaveWithState);
    }

    /// <summary>The cover of the waiting game comes back after a switch, and would take the keys from this.</summary>
    private void LeaveWithState(IState? previous, IState? next)
    {
        if (waiting != null && next is not ISubState)
            Hide();
    }

    private void Tell(TrialEnd end)
    {
        var answer = waiting;
        waiting = null;
        answer?.Invoke(end);
    }
}
