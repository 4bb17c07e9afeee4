using Velmorin.UI.Internal;
using Velmorin.Worker;

namespace Velmorin.UI;

/// <summary>A request to one element, waiting for its turn.</summary>
public abstract class UITask(UIElement? targetElement, ShowHideCallArgs args) : Task
{
    public UIElement? TargetElement { get; } = targetElement;

    public override void Execute()
    {
        base.Execute();
        args.SuccessCallback += Success;
        args.FailCallback += Fail;
        Invoke(TargetElement!);
    }

    /// <summary>Whoever waits for the request is told.</summary>
    public override void Abort()
    {
        bool isLost = args.IsTerminated || TargetElement.Alive() == null;
        args.Terminate(); // ends a running task, too
        if (IsFinished)
            return;

        if (isLost)
            Fail();
        else
            base.Abort();
    }

    /// <summary>The element is there, and nobody has broken the request off.</summary>
    public override bool IsValidTask() => TargetElement.Alive() != null && !args.IsTerminated;

    public override bool WouldCancel(Task task) => false;

    public override bool IsTheSameAs(Task task) =>
        task is UITask other && other.GetType() == GetType() && other.TargetElement == TargetElement;

    protected abstract void Invoke(UIElement element);
}

public sealed class UIShowElementTask(UIElement? targetElement, ShowCallArgs args) : UITask(targetElement, args)
{
    /// <summary>A window that comes back by itself stays away when another one has taken its place meanwhile.</summary>
    public override bool IsValidTask() => base.IsValidTask() && (CurrentState != TaskState.Idle || IsStillWanted);

    public override bool WouldCancel(Task task) => task is UIHideElementTask hide && hide.TargetElement == TargetElement;

    protected override void Invoke(UIElement element) => element.InvokeShow(args);

    private bool IsStillWanted => args.callType != CallType.History ||
        TargetElement is not StandardWindow window || window.ParentHierarchy?.MayComeBack(window) != false;
}

public sealed class UIHideElementTask(UIElement? targetElement, HideCallArgs args) : UITask(targetElement, args)
{
    public override bool WouldCancel(Task task) => task is UIShowElementTask show && show.TargetElement == TargetElement;

    protected override void Invoke(UIElement element) => element.InvokeHide(args);
}
