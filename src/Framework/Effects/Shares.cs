namespace Velmorin.Effects.Internal;

/// <summary>One value for each effector of an object, in order of arrival. There are only a few.</summary>
internal sealed class Shares<T>
{
    private readonly List<(int Id, T Value)> values = [];

    public bool Contains(int id) => IndexOf(id) >= 0;

    public void Set(int id, T value)
    {
        int index = IndexOf(id);
        if (index < 0)
            values.Add((id, value));
        else
            values[index] = (id, value);
    }

    public bool Remove(int id)
    {
        int index = IndexOf(id);
        if (index >= 0)
            values.RemoveAt(index);

        return index >= 0;
    }

    public List<(int Id, T Value)>.Enumerator GetEnumerator() => values.GetEnumerator();

    private int IndexOf(int id)
    {
        for (int i = 0; i < values.Count; i++)
        {
            if (values[i].Id == id)
                return i;
        }

        return -1;
    }
}
