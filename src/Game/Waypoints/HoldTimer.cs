using System.Globalization;
using Velmorin.UI;
using VirovovIror.UI;

namespace VirovovIror.Waypoints;

/// <summary>The text over a place to stand in. Writes only what has changed.</summary>
internal sealed class HoldTimer
{
    /// <summary>Metres above the place, seen from outside and from the driver's seat.</summary>
    private const float heightOutside = 4;
    private const float heightInside = 3;

    /// <summary>Metres ahead, for the driver's seat: beyond the place when its length is known.</summary>
    private const float usualWay = 6;
    private const float wayPerLength = 1.2f;

    private readonly SceneObject text;
    private readonly Label? label;
    private string shown = "";
    private int shownNumber = -1;

    public HoldTimer(SceneObject template, Transform place, float? length, Vector3 offset = default)
    {
        text = World.Copy(template);
        if (text.Transform.ChildCount > 0)
            label = text.Transform.Child(0).Object.Get<Label>();

        float way = length is { } known ? known * wayPerLength : usualWay;
        text.Add<TranslatePosition>(marker =>
        {
            marker.worldTarget = place;
            marker.targetOffsetOutsideCam = new Vector3(0, heightOutside, 0) + offset;
            marker.targetOffsetCabCam = place.Forward * way + place.Up * heightInside + offset;
            marker.scaleWithDistance = true;
        });
    }

    public void Show(string words)
    {
        shownNumber = -1;
        if (shown != words)
            Write(words);
    }

    public void Show(int number)
    {
        if (shownNumber == number)
            return;

        shownNumber = number;
        Write(number.ToString(CultureInfo.InvariantCulture));
    }

    public void Remove() => World.Destroy(text);

    private void Write(string words)
    {
        shown = words;
        label?.text = words;
    }
}
