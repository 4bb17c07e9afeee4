namespace VirovovIror.Levels;

/// <summary>An obstacle whose parts stand elsewhere in each level.</summary>
public class ObstacleWithChild : Obstacle
{
    private const string childrenKey = "childrenTransforms";

    /// <summary>Parts that may be moved, in the order of the stored places.</summary>
    public Transform[] childTransforms = [];

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        if (elementParameters != null)
            PlaceChildren();
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters![childrenKey] = childTransforms
            .Select(child => new TransformValue(child.LocalPosition, child.LocalAngles, child.LocalScale)).ToArray();
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        PlaceChildren();
    }

    /// <summary>Their places are local, unlike the element's own.</summary>
    private void PlaceChildren()
    {
        foreach (var (child, place) in childTransforms.Zip(elementParameters.Require<TransformValue[]>(childrenKey)))
            (child.LocalPosition, child.LocalAngles, child.LocalScale) = (place.Position, place.Rotation, place.Scale);
    }
}
