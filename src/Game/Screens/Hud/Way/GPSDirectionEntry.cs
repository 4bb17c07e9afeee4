using Velmorin.UI;
using VirovovIror.Traffic;

namespace VirovovIror.UI;

/// <summary>One row of the turn list: a sign, what to do, and how far it is to there.</summary>
public class GPSDirectionEntry : Behaviour
{
    public const string LEFT_KEY_NAME = "turnLeftLabel";
    public const string RIGHT_KEY_NAME = "turnRightLabel";
    public const string STRAIGHT_KEY_NAME = "straightLabel";
    public const string TARGET_KEY_NAME = "targetLabel";

    /// <summary>For a target where one only stops for a while.</summary>
    public const string HALT_KEY_NAME = "haltLabel";

    /// <summary>Metres from which on the number says nothing any more.</summary>
    private const float here = 3;
    private const string HERE_KEY_NAME = "nowLabel";

    private string shownKey = "";
    private bool isHere;

    public SceneObject leftIcon = null!;
    public SceneObject rightIcon = null!;
    public SceneObject straightIcon = null!;
    public SceneObject targetIcon = null!;
    public Label directionLabel = null!;
    public Label distanceLabel = null!;

    /// <param name="direction">None: the way ends there.</param>
    /// <param name="stopsShortly">At the end one only stops for a while.</param>
    public void SetInfo(Direction direction, bool stopsShortly = false)
    {
        (SceneObject? icon, string key) = direction switch
        {
            Direction.Left => (leftIcon, LEFT_KEY_NAME),
            Direction.Right => (rightIcon, RIGHT_KEY_NAME),
            Direction.Straight => (straightIcon, STRAIGHT_KEY_NAME),
            Direction.None => (targetIcon, stopsShortly ? HALT_KEY_NAME : TARGET_KEY_NAME),
            _ => (null, shownKey),
        };
        if (key == shownKey && icon?.Active == true)
            return;

        HideIcons();
        icon?.Active = true;
        directionLabel.SetText(shownKey = key);
    }

    public void HideIcons() => leftIcon.Active = rightIcon.Active = straightIcon.Active = targetIcon.Active = false;

    /// <summary>Cheap while the text stays the same.</summary>
    public void SetDistance(float metres)
    {
        if (metres >= here)
            DistanceUnit.Write(metres, distanceLabel);
        else if (!isHere)
            distanceLabel.SetText(HERE_KEY_NAME);

        isHere = metres < here;
    }
}
