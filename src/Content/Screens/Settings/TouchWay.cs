using Velmorin.UI;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Which of the ways to steer with fingers the player has chosen.</summary>
public sealed class TouchWay : Behaviour
{
    public Toggle[] choices = [];

    /// <summary>Number of each, as it is saved.</summary>
    public int[] ways = [];

    protected override void Started()
    {
        for (int i = 0; i < choices.Length; i++)
        {
            int way = ways[i];
            choices[i].isOn = way == SteeringOptionsManager.SavedType;
            choices[i].ValueChanged += isOn => Choose(way, isOn);
        }
    }

    private static void Choose(int way, bool isOn)
    {
        if (isOn)
            SteeringOptionsManager.SavedType = way;
    }
}
