using Kerbline.Engine.Physics;
using Velmorin.Effects;
using Velmorin.UI;

namespace VirovovIror.Levels;

/// <summary>
/// A text in the world that comes in while the vehicle is in its zone. Label and zone are children that each level places.
/// </summary>
public class TextTrigger : LevelElement
{
    private Effect? fontAnimation;
    private int vehicleLayer;
    private Visitors visitors = null!; // from Started on

    public Label? label;
    public TriggerObject? trigger;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        fontAnimation?.SetProgress(0);
        visitors.Clear();
    }

    protected override void Created()
    {
        base.Created();
        vehicleLayer = Layers.Number(LayerNames.Vehicle);
        visitors = new Visitors(trigger.Alive() ?? (Behaviour)this); // they stand in the volume of that object
        visitors.FirstCame += () => fontAnimation?.Play();
        visitors.LastLeft += () => fontAnimation?.PlayReverse();
        if (trigger.Alive() is not { } zone)
            return;

        zone.TriggerEnter += HandleEnter;
        zone.TriggerExit += visitors.Leave;
    }

    protected override void Started()
    {
        base.Started();
        FindLabel();
        fontAnimation = label?.Object.Get<Effect>();
        fontAnimation?.Initialize();
        fontAnimation?.SetProgress(0);
        if (visitors.Any)
            fontAnimation?.Play(); // the vehicle may stand there from the beginning
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        FindLabel();
        if (label == null || trigger == null)
            return;

        elementParameters!["fontTransform"] = new TransformValue(label.Transform);
        elementParameters["triggerTransform"] = new TransformValue(trigger.Transform);
        elementParameters["text"] = label.LocaleKey;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        var textPlace = elementParameters.Require<TransformValue>("fontTransform");
        var zonePlace = elementParameters.Require<TransformValue>("triggerTransform");
        string text = elementParameters.Require<string>("text");
        FindLabel();
        if (label != null)
        {
            label.SetText(text);
            (label.Transform.Position, label.Transform.LocalScale) = (textPlace.Position, textPlace.Scale);
        }

        if (trigger == null)
            return;

        var zone = trigger.Transform;
        (zone.Position, zone.LocalScale, zone.LocalAngles) = (zonePlace.Position, zonePlace.Scale, zonePlace.Rotation);
    }

    private void FindLabel() => label ??= Object.GetInChildren<Label>(inactiveToo: true);

    private void HandleEnter(Collider visitor)
    {
        if (visitor.Object.Layer == vehicleLayer)
            visitors.Enter(visitor);
    }
}
