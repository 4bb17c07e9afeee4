namespace Velmorin.Audio;

/// <summary>A share of the volume, 0 to 1, that moves evenly to where it shall be.</summary>
internal sealed class Glide(float value)
{
    private float goal = value;
    private float speed;
    private Action? arrived;

    public float Value { get; private set; } = value;

    /// <summary>A new call takes the place of the old one, whose action is never called.</summary>
    /// <param name="seconds">0 or less: at once.</param>
    /// <param name="whenThere">Called once.</param>
    public void To(float goal, float seconds = 0, Action? whenThere = null)
    {
        this.goal = goal;
        arrived = whenThere;
        speed = seconds > 0 ? Math.Abs(goal - Value) / seconds : float.PositiveInfinity;
        if (seconds <= 0 || Value == goal)
            Arrive();
    }

    public void Advance(float seconds)
    {
        if (arrived == null && Value == goal)
            return;

        Value = Maths.MoveTowards(Value, goal, speed * seconds);
        if (Value == goal)
            Arrive();
    }

    private void Arrive()
    {
        Value = goal;
        var action = arrived;
        arrived = null;
        action?.Invoke();
    }
}
