using Velmorin.UI;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Which of the ways to steer with fingers the player has chosen.</summary>
public sealed class TouchWay : Behaviour
{
    /// <summary>In the order of the ways.</summary>
    public Toggle[] choices = [];

    protected override void Started()
    {
        for (int i = 0; i < choices.Length; i++)
        {
            int way = i;
            choices[i].isOn = i == SteeringOptionsManager.SavedType;
            choices[i].ValueChanged += isOn => Choose(way, isOn);
        }
    }

    private static void Choose(int way, bool isOn)
    {
        if (isOn)
            SteeringOptionsManager.SavedType = way;
    }
}
