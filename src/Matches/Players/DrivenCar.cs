namespace OBRIN;

/// <summary>The car that others see beside a player's name.</summary>
public sealed class DrivenCar
{
    /// <summary>Id of the vehicle.</summary>
    public string vehicle { get; set; } = "";
}
