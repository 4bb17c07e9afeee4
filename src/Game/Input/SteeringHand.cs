namespace VirovovIror.Controls;

public enum SteeringHand
{
    Right = 0,
    Left = 1,
}
