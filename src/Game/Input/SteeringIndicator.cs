using Kerbline.Engine.Interface;

namespace VirovovIror.Controls;

/// <summary>Turns an element on the screen with the steering.</summary>
public class SteeringIndicator : Element
{
    /// <summary>Degrees.</summary>
    public float maxRotation = 30;
    public float currentRotation;

    protected override void Frame()
    {
        float wanted = maxRotation * PlayerInput.Instance.Steer;
        if (wanted == currentRotation)
            return;

        currentRotation = wanted;
        Transform.LocalAngles = new Vector3(0, 0, -currentRotation);
    }
}
