namespace Kerbline.Engine.Interface;

/// <summary>Holds the focus and sees to it that it never gets lost while there is somebody who could have it.</summary>
/// <param name="tell">Called after each change.</param>
internal sealed class FocusKeeper(Action<SceneObject?> tell)
{
    private const int MostFormer = 16;

    private readonly List<SceneObject> former = new(MostFormer + 1);
    private SceneObject? focused;
    private Transform? parent;
    private Rect place;
    private bool isLost;

    public SceneObject? Focused => focused.Alive();

    /// <param name="target">Null: nobody answers keys until the player or the game chooses again.</param>
    /// <param name="reveal">Scrolls it into view.</param>
    public void Set(SceneObject? target, bool reveal)
    {
        isLost = false;
        if (target == focused)
            return;

        Change(target);
        if (reveal && target?.GetInParents<Scroller>() is { } scroller && target.Get<Area>() is { } area)
            scroller.Show(area);
    }

    /// <summary>The control under a pointer takes the focus.</summary>
    public void Follow(TrackedPointer pointer)
    {
        if (pointer.Over?.GetInParents<Control>() is { TakesFocus: true, CanBeUsed: true } control)
            Set(control.Object, reveal: false);
    }

    /// <summary>
    /// Once a frame. A control that can no longer be used gives the focus to the next one beside it; when its whole window has
    /// gone, the one that had the focus before gets it back, as soon as it can be used.
    /// </summary>
    public void Check()
    {
        if (focused != null)
        {
            if (IsFit(focused))
            {
                Remember(focused);
                return;
            }

            var heir = FindHeir();
            Change(heir?.Object);
            isLost = heir == null;
        }

        if (!isLost)
            return;

        for (int i = former.Count - 1; i >= 0; i--)
        {
            if (!former[i].IsAlive)
                former.RemoveAt(i);
            else if (IsFit(former[i]))
            {
                Set(former[i], reveal: false);
                return;
            }
        }
    }

    /// <param name="direction">Where to.</param>
    /// <param name="goesRound">Behind the last control comes the first one of the same line. A held key stops there.</param>
    public void Move(FocusMove direction, bool goesRound)
    {
        if (Focused is not { } from)
        {
            if (FocusSearch.First() is { } first)
                Set(first.Object, reveal: true);

            return;
        }

        if (Answers(PointerTargets.Answering<IMoveTarget>(from), direction) || from.Get<Control>() is not { } control)
            return;

        var next = control.Neighbour(direction) ?? (goesRound ? FocusSearch.Round(control, direction) : null);
        if (next != null)
            Set(next.Object, reveal: true);
    }

    public void Submit() =>
        PointerTargets.Tell<ISubmitTarget, int>(
            PointerTargets.Answering<ISubmitTarget>(Focused), 0, static (target, _) => target.Submitted());

    private void Change(SceneObject? target)
    {
        var last = focused;
        focused = target;
        if (target != null)
            Remember(target);

        former.RemoveAll(static item => !item.IsAlive); // each would keep its whole window in memory
        if (last.Alive() != null)
        {
            former.Remove(last!);
            former.Add(last!);
            if (former.Count > MostFormer)
                former.RemoveAt(0);
        }

        PointerTargets.Tell<IFocusTarget, bool>(last, false, static (left, on) => left.FocusChanged(on), hiddenToo: true);
        if (focused != target) // the one who lost it has chosen another
            return;

        PointerTargets.Tell<IFocusTarget, bool>(target, true, static (taker, on) => taker.FocusChanged(on), hiddenToo: true);
        if (focused == target)
            tell(target);
    }

    private void Remember(SceneObject target)
    {
        parent = target.Transform.Parent;
        if (target.Get<Control>() is { } control)
            place = FocusSearch.PlaceOf(control);
    }

    /// <summary>The nearest control of the same window, those of the same part first.</summary>
    private Control? FindHeir()
    {
        if (!IsOpen(parent))
            return null;

        for (var scope = parent; scope != null; scope = scope.Parent)
        {
            if (FocusSearch.Nearest(place, scope) is { } heir)
                return heir;

            if (scope.Object.Get<ElementGroup>() != null || scope.Object.Get<Sheet>() != null)
                break;
        }

        return null;
    }

    private static bool IsFit(SceneObject target) =>
        target.IsAlive && target.Get<Control>() is { CanBeUsed: true } && !PointerTargets.IsShutOff(target);

    private static bool IsOpen(Transform? scope) =>
        scope is { IsAlive: true } && scope.Object.ActiveInScene && ElementGroup.AllInteractive(scope.Object) &&
        !PointerTargets.IsShutOff(scope.Object);

    private static bool Answers(SceneObject? target, FocusMove direction)
    {
        var asked = new Question(direction);
        PointerTargets.Tell<IMoveTarget, Question>(target, asked, static (taker, question) => question.Ask(taker));
        return asked.IsAnswered;
    }

    private sealed class Question(FocusMove direction)
    {
        public bool IsAnswered { get; private set; }

        public void Ask(IMoveTarget target) => IsAnswered |= target.Moved(direction);
    }
}
