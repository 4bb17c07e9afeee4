namespace PM;

/// <summary>Puts things side by side and below each other, evenly over its area, row by row from the upper left.</summary>
public sealed class GridPMGUI : Behaviour
{
    private readonly List<SceneObject> boundElements = [];

    /// <summary>Room between two things, at least.</summary>
    public Vector2 elementMargin;
    public float depthElementOffset = -0.1f;

    public Vector2 Size { get; set; }

    /// <summary>Of one thing.</summary>
    public Vector2 GridCellSize { get; set; }

    public IReadOnlyList<SceneObject> Elements => boundElements;

    public int GridCapacity => Columns * Rows;

    private int Columns => Count(0);

    private int Rows => Count(1);

    /// <summary>False: there is no room left.</summary>
    public bool AddElement(SceneObject element)
    {
        if (boundElements.Count >= GridCapacity)
            return false;

        var offset = element.Get<BoundsObjectPMGUI>()?.TransformOffset ?? Vector3.Zero;
        element.Transform.SetParent(Transform, keepWorldPlace: false);
        element.Transform.LocalPosition = offset + SlotOf(boundElements.Count);
        boundElements.Add(element);
        return true;
    }

    /// <summary>Column and row, from 0.</summary>
    public (int Column, int Row) GetGridCoordinates(int elementId) => (elementId % Columns, elementId / Columns);

    /// <summary>Spare room is spread evenly.</summary>
    private Vector3 SlotOf(int elementId)
    {
        var (column, row) = GetGridCoordinates(elementId);
        var pitch = Size / new Vector2(Columns, Rows);
        return new Vector3((column + 0.5f) * pitch.X - Size.X / 2, Size.Y / 2 - (row + 0.5f) * pitch.Y, depthElementOffset);
    }

    private int Count(int axis) => GridCellSize[axis] + elementMargin[axis] is > 0 and var cell ? (int)(Size[axis] / cell) : 0;
}
