namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>Seven seats; tall, so it leans and the wind holds it back.</summary>
internal static class ArdenVanDrive
{
    public static DriveFigures Figures { get; } = Presets.Family.Weighing(1900).Powered(150, 230) with
    {
        Drag = 0.34f,
        DragArea = 2.8f,
        CentreOfMass = new(0, 0.8f, 0.1f)
    };
}
