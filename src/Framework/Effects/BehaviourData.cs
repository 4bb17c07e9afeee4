namespace Velmorin.Effects;

/// <summary>One window of the time line, as shares of it.</summary>
public class BehaviourData
{
    public BehaviourType behaviour;
    public float lifetimeStart;
    public float lifetimeEnd = 1;

    /// <summary>Rounds of a loop; 0: without end.</summary>
    public int loopCount;

    public BehaviourData()
    {
    }

    public BehaviourData(BehaviourData source)
    {
        behaviour = source.behaviour;
        lifetimeStart = source.lifetimeStart;
        lifetimeEnd = source.lifetimeEnd;
        loopCount = source.loopCount;
    }
}

public enum BehaviourType
{
    Play = 0,
    PlayReverse = 1,
    Wait = 2,

    /// <summary>Begins again when the effect has come to its end.</summary>
    Loop = 3,
}
