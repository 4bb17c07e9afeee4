using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <content>
/// Objects, and how late joiners receive existing ones: they hear nothing of objects until they have asked the master
/// for the list, then take part in their group.
/// </content>
public sealed partial class PhotonConnection
{
    /// <summary>Objects of a game that others may join while it runs.</summary>
    private const byte connectAfterStartGroup = 10;

    private readonly WireWriter writer = new();

    private static byte Group => Networking.allowConnectAfterGameStart ? connectAfterStartGroup : (byte)0;

    public override void SendState(NetworkingView view)
    {
        view.WriteState(writer.Clear());
        seat.SendState(view.viewID, Group, writer.Content);
    }

    public override void SyncObjects()
    {
        if (syncInProgress)
        {
            Journal.Info("Called synObject when syncObjects is in progress? nope");
            return;
        }

        Journal.Info("SyncObjects begins");
        syncInProgress = true;
        seat.Call(0, askForObjects, myID);
        RunTask(WaitForObjects());
    }

    protected override void SendCreated(string resourcePath, Vector3 position, Quaternion rotation, int viewID) =>
        seat.Call(0, createObject, resourcePath, position, rotation, viewID);

    private void SetGroup(bool on) => seat.SetGroup(connectAfterStartGroup, on);

    private void HandleState(int view, ReadOnlySpan<byte> state)
    {
        if (viewsList.GetValueOrDefault(view) is NetworkingView { isControlledByMe: false } known)
            known.ReadState(state);
    }

    private void HandleCreated(string path, Vector3 position, Quaternion rotation, int view)
    {
        if (!Networking.allowConnectAfterGameStart || syncInProgress || seat.IsGroupOn(connectAfterStartGroup))
            MakeForOthers(path, position, rotation, view);
    }

    private IEnumerator<Wait> WaitForObjects()
    {
        double end = Clock.RealNow + Networking.syncObjectTimeout;
        while (syncInProgress && Clock.RealNow <= end)
            yield return Wait.EndOfFrame;

        bool isComplete = !syncInProgress;
        syncInProgress = false;
        if (!isComplete)
            Journal.Info("SyncObjectFailed");

        TellSynced(isComplete);
    }

    private void TellObjects(int player)
    {
        const int most = 400; // what fits into one message; only things of the room can be so many
        NetworkingView[] views = [.. viewsList.Values.OfType<NetworkingView>().Where(view => view.IsAlive).OrderBy(view => view.isScene)];
        foreach (var view in views.Skip(most))
            seat.Call(player, createObject, view.resourcePath, view.Transform.Position, view.Transform.Rotation, view.viewID);

        seat.Call(player, tellObjects, [.. views.Take(most).Select(view => (object?)new NetworkInstantiateData(
            view.resourcePath, view.Transform.Position, view.Transform.Rotation, view.viewID).ToBytes())]);
    }

    private void TakeObjects(object?[] records)
    {
        foreach (object? record in records)
        {
            if (record is byte[] bytes && NetworkInstantiateData.FromBytes(bytes) is { } made)
                MakeEarlier(made.resourcePath, made.position, made.rotation, made.viewID);
        }

        // At once: the next message may be about an object that is made just now.
        syncInProgress = false;
        syncDone = true;
        SetGroup(true);
    }
}
