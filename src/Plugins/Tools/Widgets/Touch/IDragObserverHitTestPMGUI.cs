namespace PM;

/// <summary>Finds the widget at a place of the picture.</summary>
public interface IDragObserverHitTestPMGUI
{
    /// <param name="position">Pixels from the lower left.</param>
    ObserverColliderPMGUI? HitTest(Vector2 position);
}
