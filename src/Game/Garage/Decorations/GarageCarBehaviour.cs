namespace Garage;

/// <summary>Lets vehicles pass by, one after another, with a pause between them. Goes on while the game is paused.</summary>
public class GarageCarBehaviour : Behaviour
{
    private float currentTime; // below 0: it is still to come
    private int currentCar;

    public Transform startPoint = null!;
    public Transform endPoint = null!;

    /// <summary>Seconds for the whole way.</summary>
    public float transitionTime = 10;
    public float minTimeDelay = 1;
    public float maxTimeDelay = 5;

    /// <summary>Of which one is seen at a time.</summary>
    public GarageCarObject[] cars = [];

    protected override void Created() => Begin();

    protected override void Frame()
    {
        currentTime += Clock.RealDelta;
        if (currentTime < 0)
            return;

        if (currentTime > transitionTime)
        {
            Begin();
            return;
        }

        var before = Transform.Position;
        Transform.Position = Vector3.Lerp(startPoint.Position, endPoint.Position, currentTime / transitionTime);
        var car = cars[currentCar];
        float turn = Vector3.Distance(before, Transform.Position) / car.wheelRadius * 180 / MathF.PI;
        foreach (var wheel in car.wheels)
            wheel.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, turn * MathF.PI / 180);
    }

    private void Begin()
    {
        currentCar = Chance.Game.Range(0, cars.Length);
        for (int i = 0; i < cars.Length; i++)
            cars[i].Object.Active = i == currentCar;

        Transform.Position = startPoint.Position;
        Transform.LookAt(endPoint.Position);
        currentTime = -Chance.Game.Range(minTimeDelay, maxTimeDelay);
    }
}
