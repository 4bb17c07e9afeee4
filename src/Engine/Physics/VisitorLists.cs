namespace Kerbline.Engine.Physics;

/// <summary>All lists of visitors that are not empty; an error in one handler does not stop the others.</summary>
internal sealed class VisitorLists
{
    private readonly List<Visitors> lists = [];

    public void Add(Visitors list) => lists.Add(list);

    public void Check(VolumeWatch volumes)
    {
        for (int i = lists.Count - 1; i >= 0; i--)
        {
            var list = lists[i];
            try
            {
                if (!list.Check(volumes))
                    lists.RemoveAt(i);
            }
            catch (Exception exception)
            {
                Journal.Error(exception, list.Owner);
            }
        }
    }
}
