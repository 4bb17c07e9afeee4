using Velmorin.UI;
using VirovovIror.Traffic;

namespace VirovovIror.UI;

/// <summary>One row of the turn list: a sign, what to do, and how far it is to there.</summary>
public class GPSDirectionEntry : Behaviour
{
    public const string LEFT_KEY_NAME = "turnLeftLabel";
    public const string RIGHT_KEY_NAME = "turnRightLabel";
    public const string STRAIGHT_KEY_NAME = "straightLabel";
    public const string BACK_KEY_NAME = "turnAround";
    public const string TARGET_KEY_NAME = "targetLabel";

    /// <summary>For a target where one only stops for a while.</summary>
    public const string HALT_KEY_NAME = "haltLabel";

    /// <summary>For a target that one has to pass first.</summary>
    public const string BACKWARDS_KEY_NAME = "targetBackwards";

    // For turns into a street with a name.
    private const string LEFT_INTO_KEY_NAME = "turnLeftInto";
    private const string RIGHT_INTO_KEY_NAME = "turnRightInto";

    /// <summary>Metres from which on the number says nothing any more.</summary>
    private const float here = 3;
    private const string HERE_KEY_NAME = "nowLabel";

    private (string Key, string Street) shown;
    private bool isHere;

    public SceneObject leftIcon = null!;
    public SceneObject rightIcon = null!;
    public SceneObject straightIcon = null!;
    public SceneObject backIcon = null!;
    public SceneObject targetIcon = null!;
    public Label directionLabel = null!;
    public Label distanceLabel = null!;

    /// <summary>There is little room: of a turn into a street only its name is said, since the sign shows the turn.</summary>
    public bool isBrief;

    /// <param name="direction">None: the way ends there.</param>
    /// <param name="street">Text key of the street behind a turn, or of the place where the way ends; empty when it has no name.</param>
    /// <param name="stopsShortly">At the end one only stops for a while.</param>
    public void SetInfo(Direction direction, string street = "", bool stopsShortly = false)
    {
        bool isNamed = street != "";
        (SceneObject? icon, string key) = direction switch
        {
            Direction.Left => (leftIcon, isNamed ? LEFT_INTO_KEY_NAME : LEFT_KEY_NAME),
            Direction.Right => (rightIcon, isNamed ? RIGHT_INTO_KEY_NAME : RIGHT_KEY_NAME),
            Direction.Straight => (straightIcon, STRAIGHT_KEY_NAME),
            Direction.Back => (backIcon, BACK_KEY_NAME),
            Direction.None => (targetIcon, isNamed ? street : stopsShortly ? HALT_KEY_NAME : TARGET_KEY_NAME),
            _ => (null, shown.Key),
        };
        if ((key, street) == shown && icon?.Active == true)
            return;

        HideIcons();
        icon?.Active = true;
        shown = (key, street);
        Tell();
    }

    public void HideIcons() => leftIcon.Active = rightIcon.Active = straightIcon.Active = backIcon.Active = targetIcon.Active = false;

    /// <summary>Cheap while the text stays the same.</summary>
    /// <param name="metres">Below 0: it lies behind the player.</param>
    /// <param name="isHalt">He has to stop right there, so that every metre counts.</param>
    public void SetDistance(float metres, bool isHalt = false)
    {
        if (isHalt)
        {
            HaltDistance.Write(metres, distanceLabel);
            isHere = false;
            return;
        }

        if (metres >= here)
            DistanceUnit.Write(metres, distanceLabel);
        else if (!isHere)
            distanceLabel.SetTextDirectly(Core.Locale.GetString(HERE_KEY_NAME));

        isHere = metres < here;
    }

    protected override void Started() => Core.Locale.LanguageChanged += Translate;

    protected override void Destroyed() => Core.Locale?.LanguageChanged -= Translate;

    /// <summary>Labels follow the language by themselves, but not the names that were put into their texts.</summary>
    private void Translate(string language)
    {
        isHere = false;
        Tell();
    }

    private void Tell()
    {
        var (key, street) = shown;
        if (key is not (LEFT_INTO_KEY_NAME or RIGHT_INTO_KEY_NAME))
            directionLabel.SetText(key);
        else if (isBrief)
            directionLabel.SetText(street);
        else
            directionLabel.SetText(key, Core.Locale.GetString(street));
    }
}
