namespace VirovovIror.Levels;

/// <summary>
/// Keeps the places of its movable parts with the level: the parameter "childTransform0" belongs to the element itself, 1, 2 and
/// so on to the parts below it. A part without a parameter stays where the template has it.
/// </summary>
public class LevelElementWithChildsTransform : LevelElement
{
    private const string childTransformKey = "childTransform";

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        PlaceParts();
    }

    protected override void ElementParametersSaving()
    {
        var parts = Parts;
        for (int index = 0; index < parts.Length; index++)
            elementParameters![childTransformKey + index] = parts[index].TransformValue;
    }

    protected override void ElementParametersLoaded() => PlaceParts();

    private SerializableTransformElement[] Parts => Object.GetAllInChildren<SerializableTransformElement>();

    private void PlaceParts()
    {
        var parts = Parts;
        for (int index = 0; index < parts.Length; index++)
        {
            if (elementParameters.Read<TransformValue?>(childTransformKey + index, null) is { } place)
                parts[index].TransformValue = place;
        }
    }
}
