using Velmorin.UI;
using VirovovIror.Levels;

namespace VirovovIror.Waypoints;

/// <summary>A gate with a text of its own; the label stands on the template.</summary>
public class LabeledWaypoint : Waypoint
{
    public string messageLocaleKey = "";
    public Label? label;

    public override void SetActive(float visibility)
    {
        base.SetActive(visibility);
        if (label.Alive() is not { } text)
            return;

        text.Color = text.Color.WithAlpha(visibility);
        text.Object.Active = visibility != 0;
    }

    protected override void Started()
    {
        base.Started();
        if (label.Alive() is not { } text)
            return;

        text.SetText(messageLocaleKey);
        text.Transform.LocalScale = Vector3.One / Transform.LocalScale; // the gate is stretched, its letters are not
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["message"] = messageLocaleKey;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        messageLocaleKey = elementParameters.Require<string>("message");
    }
}
