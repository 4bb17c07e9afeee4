namespace GameStateRecording;

/// <summary>What is remembered of a vehicle: how it moved, and how it was set.</summary>
public sealed class CarState : IObjectState
{
    public CarStateRecord[] records = [];

    /// <summary>Gears, lamps, belt, engine.</summary>
    public List<IRecordedValue> settings = [];
}
