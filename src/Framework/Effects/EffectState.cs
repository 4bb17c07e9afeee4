namespace Velmorin.Effects.Internal;

/// <summary>Where a play or a transition goes.</summary>
public enum EffectState
{
    Idle = 0,
    Forward = 1,
    Reverse = 2,
}
