using Kerbline.Engine.Interface;

namespace Velmorin.UI;

/// <summary>
/// The elements of a list: how many there are, where they lie and what they show. Places count along the list from the first
/// entry on, as if it had no end; only the content itself begins anew after some screens.
/// </summary>
internal sealed class ListRows(ScrollableList list)
{
    private float pitchAcross;
    private float start;
    private int elementRows;
    private int firstRow;
    private int folds;

    /// <summary>In order along the list, row by row.</summary>
    public List<IScrollableElement> Elements { get; } = [];

    /// <summary>Way from one element to the next.</summary>
    public float Pitch { get; private set; }

    public int Across { get; private set; } = 1;

    public int SlotCount { get; private set; }

    /// <summary>The first that can wholly be seen.</summary>
    public int FirstSlot { get; private set; }

    public int LastSlot { get; private set; }

    /// <summary>Entry of the first element; it may lie before the first one of the list.</summary>
    public int FirstEntry => list.staticList ? 0 : firstRow * PerRow;

    public bool IsLastScreen => list.staticList || elementRows * (list.screensCount * (folds + 1) + 2) >= RowCount;

    /// <summary>How far the list has been scrolled.</summary>
    public float Place
    {
        get => -Forward * list.content.Position[Axis] + Folded;
        set
        {
            float real = -Forward * (value - Folded);
            var position = list.content.Position;
            if (position[Axis] != real)
                list.Scroller.Shift(Along(real - position[Axis]));
        }
    }

    /// <summary>The farthest place that can be reached without beginning anew.</summary>
    public float LastPlace => Folded + Math.Max(0, (list.content.Size - list.Area.Size)[Axis]);

    /// <summary>New elements, for the present size of the list.</summary>
    public void Generate()
    {
        foreach (var element in Elements)
            World.Destroy(element.Object);

        Elements.Clear();
        Measure();
        int rows = list.staticList ? RowCount : elementRows;
        for (int i = 0; i < rows * PerRow && (!list.staticList || i < list.EntryCount); i++)
            Elements.Add(Make(i));

        firstRow = FirstRowAt(0);
        Lay();
    }

    /// <summary>All elements show their entries again.</summary>
    public void Show()
    {
        for (int i = 0; i < Elements.Count; i++)
            Show(i);
    }

    /// <summary>Elements that have left one end come in at the other with new entries.</summary>
    public void Follow()
    {
        if (list.staticList || Elements.Count == 0)
            return;

        Fold();
        int wanted = FirstRowAt(Place);
        int way = wanted - firstRow;
        if (way == 0)
            return;

        firstRow = wanted;
        if (Math.Abs(way) >= elementRows)
        {
            Lay();
            Show();
            return;
        }

        int count = Math.Abs(way) * PerRow;
        var moved = way > 0 ? Elements.GetRange(0, count) : Elements.GetRange(Elements.Count - count, count);
        Elements.RemoveRange(way > 0 ? 0 : Elements.Count - count, count);
        int first = way > 0 ? Elements.Count : 0;
        Elements.InsertRange(first, moved);
        for (int i = first; i < first + count; i++)
        {
            Lay(i);
            Show(i);
        }
    }

    /// <summary>The content is as long as what can be reached from here.</summary>
    public void FitContent()
    {
        int rows = IsLastScreen ? RowCount - FoldedRows : elementRows * (list.screensCount + 2);
        var size = list.content.Size;
        size[Axis] = Math.Max(list.Area.Size[Axis], rows * Pitch);
        list.content.Size = size;
    }

    /// <summary>Elements near the central slot are larger and lie on top.</summary>
    public void Scale()
    {
        if (list.centralSlot < 0 || list is { selectedElementScaleFactor: 1, unselectedElementScaleFactor: 1 })
            return;

        float reach = Pitch * Math.Max(list.centralSlot, SlotCount - list.centralSlot);
        float centre = SlotPlace(list.centralSlot) + Place - Folded;
        bool isChanged = false;
        foreach (var element in Elements)
        {
            float way = Math.Abs(Forward * element.Area.Position[Axis] - centre);
            float share = MathF.Pow(1 - Math.Clamp(way / reach, 0, 1), list.scaleCurve);
            float scale = Maths.Lerp(list.unselectedElementScaleFactor, list.selectedElementScaleFactor, share);
            if (element.Transform.LocalScale.X == scale)
                continue;

            element.Transform.LocalScale = new Vector3(scale, scale, 1);
            isChanged = true;
        }

        if (!isChanged)
            return;

        int order = 0;
        foreach (var element in Elements.OrderBy(element => element.Transform.LocalScale.X))
            element.Transform.ChildIndex = order++;
    }

    /// <summary>Of a slot's middle, from the leading edge of the list.</summary>
    public float SlotPlace(int slot) => start + (slot - FirstSlot) * Pitch;

    public int SlotAt(float place) => (int)MathF.Ceiling((place - SlotPlace(0)) / Pitch - 0.5f);

    /// <summary>Of an entry's middle, from the beginning of the whole list.</summary>
    public float EntryPlace(int entry) => start + list.AdjustIndexForGrid(entry) * Pitch;

    /// <summary>From the leading edge of the list, for a point in the world.</summary>
    public float PlaceOf(Vector3 world)
    {
        var local = list.Transform.PointToLocal(world);
        return Forward * ((Axis == 0 ? local.X : local.Y) - LeadingEdge);
    }

    /// <summary>In the list's own space.</summary>
    public Vector3 LocalPoint(float place)
    {
        var middle = list.Area.Rect.Centre;
        middle[Axis] = LeadingEdge + Forward * place;
        return new Vector3(middle, 0);
    }

    /// <param name="place">From the leading edge of the list.</param>
    public int NearestTo(float place)
    {
        if (Elements.Count == 0)
            return -1;

        int row = (int)MathF.Ceiling((place + Place - start) / Pitch - 0.5f);
        return Math.Clamp(row * PerRow - FirstEntry, 0, (Elements.Count - 1) / PerRow * PerRow);
    }

    private int Axis => (int)list.scrollMode;

    private int PerRow => list.grid ? Across : 1;

    private int RowCount => (list.EntryCount + PerRow - 1) / PerRow;

    /// <summary>Down for upright lists, right for others.</summary>
    private float Forward => Axis == 0 ? 1 : -1;

    private float LeadingEdge => Axis == 0 ? list.Area.Rect.X : list.Area.Rect.Max.Y;

    private int FoldedRows => folds * list.screensCount * elementRows;

    private float Folded => FoldedRows * Pitch;

    /// <summary>
    /// Spare rows lie on both sides as evenly as can be: the next one must be there for whoever walks on with the keys.
    /// </summary>
    private int FirstRowAt(float place) =>
        list.staticList ? 0 : (int)MathF.Floor(place / Pitch + 0.5f) - list.additionalVisibleElements - 1;

    private Vector2 Along(float way) => Axis == 0 ? new Vector2(way, 0) : new Vector2(0, way);

    private void Measure()
    {
        var size = list.elementPrefab!.GetOrAdd<Area>().ExtraSize + new Vector2(list.gap);
        pitchAcross = size[1 - Axis];
        Pitch = list.step != 0 ? list.step : size[Axis];
        Resize(Axis, Pitch);
        if (list.grid)
            Resize(1 - Axis, pitchAcross);

        start = list.step != 0 ? list.initPos : Pitch / 2 + (Axis == 0 ? list.offset : -list.offset);
        int visible = Count(list.Area.Size[Axis] / Pitch);
        Across = list.grid ? Count(list.Area.Size[1 - Axis] / pitchAcross) : 1;
        FirstSlot = list.additionalVisibleElements;
        LastSlot = visible + FirstSlot - 1;
        SlotCount = visible + 2 * FirstSlot;
        elementRows = SlotCount + 2;
        HangContent();

        static int Count(float rows) => Math.Max(1, (int)MathF.Ceiling(rows - 0.001f));
    }

    private void HangContent()
    {
        var area = list.content;
        float across = list.grid ? 0 : area.LowerAnchor[1 - Axis];
        float acrossEnd = list.grid ? 1 : area.UpperAnchor[1 - Axis];
        (area.LowerAnchor, area.UpperAnchor, area.Pivot) = Axis == 1
            ? (new Vector2(across, 1), new Vector2(acrossEnd, 1), new Vector2(0.5f, 1))
            : (new Vector2(0, across), new Vector2(0, acrossEnd), new Vector2(0, 0.5f));
        area.Position = Vector2.Zero;
        if (list.grid)
            area.ExtraSize = Axis == 1 ? area.ExtraSize with { X = 0 } : area.ExtraSize with { Y = 0 };

        folds = 0;
        FitContent();
    }

    private void Resize(int axis, float pitch)
    {
        if (list.resizeMode == ResizeMode.None)
            return;

        var area = list.Area;
        float length = area.Size[axis];
        bool isCut = list.resizeMode is ResizeMode.Cut or ResizeMode.CenteredCut;
        float count = Math.Max(1, isCut ? MathF.Floor(length / pitch + 0.001f) : MathF.Ceiling(length / pitch - 0.001f));
        float more = count * pitch - length;
        float atStart = list.resizeMode is ResizeMode.CenteredCut or ResizeMode.CenteredExtend ? more / 2 : 0;
        var (lower, upper) = (area.LowerOffset, area.UpperOffset);
        if (axis == 1)
            (lower.Y, upper.Y) = (lower.Y - (more - atStart), upper.Y + atStart);
        else
            (lower.X, upper.X) = (lower.X - atStart, upper.X + (more - atStart));

        (area.LowerOffset, area.UpperOffset) = (lower, upper);
    }

    private IScrollableElement Make(int index)
    {
        var item = World.Copy(list.elementPrefab!, list.content.Transform);
        var area = item.GetOrAdd<Area>();
        var (lower, upper) = (area.LowerAnchor, area.UpperAnchor);
        (lower[Axis], upper[Axis]) = Axis == 1 ? (1, 1) : (0, 0);
        area.Pivot = new Vector2(0.5f);
        if (list.grid)
        {
            lower = upper = new Vector2(0, 1);
            area.Position = (index % Across + 0.5f) * pitchAcross * (Axis == 1 ? Vector2.UnitX : -Vector2.UnitY);
        }

        (area.LowerAnchor, area.UpperAnchor) = (lower, upper);
        return item.Get<IScrollableElement>() ?? throw new InvalidOperationException($"{item} has no element for lists.");
    }

    /// <summary>The content begins anew after some screens. Nothing moves on the screen.</summary>
    private void Fold()
    {
        int screens = (int)(Place / (Pitch * elementRows));
        int wanted = screens < 1 ? 0 : (screens - 1) / Math.Max(1, list.screensCount);
        if (wanted == folds)
            return;

        float place = Place;
        folds = wanted;
        list.Scroller.Shift(Along(-Forward * (place - Place)));
        FitContent();
        Lay();
    }

    private void Lay()
    {
        for (int i = 0; i < Elements.Count; i++)
            Lay(i);
    }

    private void Lay(int index)
    {
        int row = (list.staticList ? 0 : firstRow) + index / PerRow;
        var area = Elements[index].Area;
        var position = area.Position;
        position[Axis] = Forward * (start + row * Pitch - Folded);
        area.Position = position;
    }

    private void Show(int index) => Elements[index].DisplayValue(list.GetEntryAtIndex(FirstEntry + index));
}
