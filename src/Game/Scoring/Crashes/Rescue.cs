using static VirovovIror.Scoring.CrashHandling;

namespace VirovovIror.Scoring;

/// <summary>Ways in which a level goes on after a crash without asking the player for anything.</summary>
internal enum Rescue
{
    None,

    /// <summary>Time is wound back; the answer comes when play goes on.</summary>
    TimeRewind,

    /// <summary>Play goes on; for some seconds the player is safe and may wind back.</summary>
    OptionalRewind,

    /// <summary>Play simply goes on.</summary>
    AnotherGo
}

/// <summary>What decides about the rescue.</summary>
/// <param name="Context">What happened.</param>
/// <param name="CanRewind">The level is being recorded.</param>
/// <param name="IsTournament">Of players who play one after another.</param>
/// <param name="IsInvincible">The difficulty forgives every crash.</param>
/// <param name="HasRewinds">The player has free or bought ones left.</param>
/// <param name="HasSecondChance">Once in a level, without a rewind.</param>
internal readonly record struct CrashFacts(
    CrashContext Context, bool CanRewind, bool IsTournament, bool IsInvincible, bool HasRewinds, bool HasSecondChance)
{
    public Rescue Choose() => this switch
    {
        { CanRewind: true, IsTournament: true } => Rescue.TimeRewind,
        { CanRewind: true, IsInvincible: true, Context: CrashContext.EndAreaCrash } => Rescue.TimeRewind,
        { CanRewind: true, IsInvincible: true, Context: CrashContext.RegularCrash } => Rescue.AnotherGo,
        { CanRewind: true, IsInvincible: true } => Rescue.OptionalRewind,
        { CanRewind: true, HasRewinds: true } => Rescue.TimeRewind,
        { IsInvincible: true } or { HasSecondChance: true } => Rescue.AnotherGo,
        _ => Rescue.None
    };
}
