namespace VirovovIror.Multiplayer;

/// <summary>Mean of the last values, for what comes in leaps.</summary>
/// <param name="limit">It keeps one more.</param>
public abstract class SmoothValue<T>(int limit)
{
    protected readonly List<T> values = new(limit + 1);

    public T? currentSmooth { get; protected set; }

    /// <param name="currentValue">The newest one.</param>
    /// <param name="forceClear">Forgets all before it.</param>
    public T CalculateSmoothValue(T currentValue, bool forceClear)
    {
        if (forceClear)
            values.Clear();
        else if (values.Count > limit)
            values.RemoveAt(0);

        values.Add(currentValue);
        return currentSmooth = GetSmoothValue();
    }

    protected abstract T GetSmoothValue();
}

public sealed class SmoothVector3(int limit) : SmoothValue<Vector3>(limit)
{
    protected override Vector3 GetSmoothValue() => values.Aggregate(Vector3.Add) / values.Count;
}

/// <summary>Mean of the angles: good for turns that are near each other and stay away from half a turn.</summary>
public sealed class SmoothQuaternion(int limit) : SmoothValue<Quaternion>(limit)
{
    protected override Quaternion GetSmoothValue() => Maths.FromAngles(values.Select(Maths.ToAngles).Aggregate(Vector3.Add) / values.Count);
}
