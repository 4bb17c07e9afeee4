namespace VirovovIror.Traffic;

/// <summary>What a traffic car is about; the words are those of <see cref="TrafficCarBehaviour"/>.</summary>
/// <param name="CrashedAt">Level time of its last crash.</param>
/// <param name="Turns">Taken since it was put on the road.</param>
public readonly record struct CarSituation(bool Initialized, bool Crashed, float CrashedAt, bool TriggeredStart, bool Triggered,
    bool Braking, bool WaitingOnCrossroad, bool OnCrossroad, bool Sign, bool CheckForSign, Direction Turn, int Turns);
