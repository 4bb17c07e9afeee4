/// <summary>Counts what became of the promotions of this game's own packs and vehicles.</summary>
public sealed class PMAdTracker : Behaviour;
