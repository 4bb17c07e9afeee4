namespace VirovovIror.Traffic;

/// <summary>
/// Lanes that a search has reached, the cheapest first. Positions count from 1; of equal costs none passes another.
/// </summary>
public class PriorityQueue
{
    public readonly List<TrafficLineGroup> heap = [];

    public PriorityQueue()
    {
    }

    public PriorityQueue(IEnumerable<TrafficLineGroup> groups)
    {
        heap.AddRange(groups);
        BuildHeap();
    }

    public int Count => heap.Count;

    public void Clear() => heap.Clear();

    public void Insert(TrafficLineGroup element)
    {
        heap.Add(element);
        Raise(heap.Count);
    }

    /// <summary>Its cost has dropped.</summary>
    public void Update(TrafficLineGroup element) => Raise(heap.IndexOf(element) + 1);

    /// <summary>Takes the cheapest one out. Not for an empty queue.</summary>
    public TrafficLineGroup RemoveRoot()
    {
        var root = heap[0];
        heap[0] = heap[^1];
        heap.RemoveAt(heap.Count - 1);
        Heapify(1);
        return root;
    }

    /// <summary>Lets the element at this position sink to its place.</summary>
    public void Heapify(int a)
    {
        while (true)
        {
            int smallest = a;
            if (2 * a <= heap.Count && Cost(2 * a) < Cost(smallest))
                smallest = 2 * a;
            if (2 * a + 1 <= heap.Count && Cost(2 * a + 1) < Cost(smallest))
                smallest = 2 * a + 1;
            if (smallest == a)
                return;

            Swap(a, smallest);
            a = smallest;
        }
    }

    /// <summary>For costs that have changed in any way.</summary>
    public void BuildHeap()
    {
        for (int i = heap.Count / 2; i > 0; i--)
            Heapify(i);
    }

    private void Raise(int position)
    {
        for (; position > 1 && Cost(position) < Cost(position / 2); position /= 2)
            Swap(position, position / 2);
    }

    private float Cost(int position) => heap[position - 1].AStarCost;

    private void Swap(int a, int b) => (heap[a - 1], heap[b - 1]) = (heap[b - 1], heap[a - 1]);
}
