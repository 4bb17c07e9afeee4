namespace Velmorin.UI;

/// <summary>Brings a list to rest on whole elements, and to where code wants it.</summary>
internal sealed class ListSnap(ScrollableList list, ListRows rows)
{
    private float target;
    private float speed;
    private bool isMoving;
    private bool isSwiped;
    private bool goesOn;

    public void Start(float place, float elementsPerSecond)
    {
        list.Scroller.Stop();
        (target, speed, isMoving) = (place, elementsPerSecond * rows.Pitch, true);
    }

    public void Stop() => isMoving = isSwiped = false;

    /// <summary>The list has moved.</summary>
    /// <returns>True when the player has just begun it.</returns>
    public bool Moved()
    {
        if (isMoving || list.EntryCount < 2)
            return false;

        bool isNew = !isSwiped;
        isSwiped = true;
        return isNew;
    }

    public void Advance()
    {
        var scroller = list.Scroller;
        float velocity = list.velocity;
        if (scroller.IsDragged)
        {
            isMoving = false;
            goesOn = list.swipeToSnap;
            return;
        }

        if (isMoving && velocity != 0)
            isMoving = false; // the wheel has taken over

        if (isMoving)
        {
            Move();
            return;
        }

        if (Math.Abs(velocity) > 2 * rows.Pitch)
            goesOn = false; // a fling ends on the nearest one
        else
            ComeToRest(velocity);
    }

    /// <summary>Beyond its ends the list swings back by itself.</summary>
    private void ComeToRest(float velocity)
    {
        const float tolerance = 0.01f;
        bool isInside = list.loop || rows.Place >= -tolerance && rows.Place <= rows.LastPlace + tolerance;
        if (!isInside || list.EntryCount == 0)
            return;

        float place = rows.Place / rows.Pitch;
        float ahead = list.scrollMode == ScrollMode.Vertical ? velocity : -velocity;
        bool follows = goesOn && ahead != 0;
        float goal = rows.Pitch * (!follows ? MathF.Round(place) : ahead > 0 ? MathF.Ceiling(place) : MathF.Floor(place));
        if (!list.loop)
            goal = Math.Min(goal, rows.LastPlace);

        if (Math.Abs(goal - rows.Place) < tolerance)
            return;

        Start(goal, follows ? list.scrollingSpeed : list.snapingSpeed);
        goesOn = false;
        Move();
    }

    private void Move()
    {
        rows.Place = Maths.MoveTowards(rows.Place, target, speed * Clock.RealDelta);
        if (rows.Place != target && Math.Abs(rows.Place - target) > 0.01f)
            return;

        isMoving = isSwiped = false;
    }
}
