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

    private int shownLength;
    private readonly char[] shown = new char[DistanceUnit.Room];

    public SceneObject leftIcon = null!;
    public SceneObject rightIcon = null!;
    public SceneObject straightIcon = null!;
    public SceneObject targetIcon = null!;
    public Label directionLabel = null!;
    public Label distanceLabel = null!;

    /// <param name="direction">None: the way ends there.</param>
    public void SetInfo(Direction direction)
    {
        HideIcons();
        (SceneObject? icon, string key) = direction switch
        {
            Direction.Left => (leftIcon, LEFT_KEY_NAME),
            Direction.Right => (rightIcon, RIGHT_KEY_NAME),
            Direction.Straight => (straightIcon, STRAIGHT_KEY_NAME),
            Direction.None => (targetIcon, TARGET_KEY_NAME),
            _ => (null, ""),
        };
        if (icon == null)
            return;

        icon.Active = true;
        directionLabel.SetText(key);
    }

    public void HideIcons() => leftIcon.Active = rightIcon.Active = straightIcon.Active = targetIcon.Active = false;

    /// <summary>Cheap while the text stays the same.</summary>
    public void SetDistance(float metres)
    {
        Span<char> text = stackalloc char[DistanceUnit.Room];
        text = text[..DistanceUnit.Write(metres, text)];
        if (text.SequenceEqual(shown.AsSpan(0, shownLength)))
            return;

        text.CopyTo(shown);
        shownLength = text.Length;
        distanceLabel.SetText(text);
    }
}
