using Kerbline.Engine.Interface;

namespace VirovovIror.Gameplay;

public enum ParkingIndicatorState
{
    Green = 0,
    Yellow = 1,
    Red = 2,
}

/// <summary>One lamp of the parking sensor.</summary>
public class ParkingIndicatorObject
{
    public Widget? parkingSensorIndicator;
    public ParkingIndicatorState stateOfIndicator;

    /// <summary>Colours the lamp when something has changed.</summary>
    public void SetStateOfIndicator(ParkingIndicatorState newState)
    {
        if (newState == stateOfIndicator)
            return;

        stateOfIndicator = newState;
        parkingSensorIndicator?.Color = GetColorForState(newState);
    }

    public static Color GetColorForState(ParkingIndicatorState state) => state switch
    {
        ParkingIndicatorState.Red => new Color(1, 0, 0),
        ParkingIndicatorState.Yellow => new Color(1, 0.92f, 0.016f),
        _ => new Color(0, 1, 0)
    };
}
