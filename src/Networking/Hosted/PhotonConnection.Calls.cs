using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;

namespace Velmorin.Networking.PhotonCore;

/// <content>What games ask each other to do. Names and arguments are fixed; anything else that arrives is dropped.</content>
public sealed partial class PhotonConnection
{
    private const string message = "MessageRecived";
    private const string internalMessage = "InternalMessageRecived";
    private const string startGame = "StartGameRecived";
    private const string controls = "RecivedInput";
    private const string createObject = "NetworkInstantiateInternal";
    private const string askForObjects = "SyncRequestRecived";
    private const string tellObjects = "SyncRequestResponceRecived";

    /// <summary>The others first: what the own copy sends must arrive after it.</summary>
    public override void SendMessage(NetworkTargets targets, int messageID, object? param2, object? param3, object? param4)
    {
        if (targets is not (NetworkTargets.Others or NetworkTargets.All))
            return;

        if (WireWriter.CanWrite(param2) && WireWriter.CanWrite(param3) && WireWriter.CanWrite(param4))
            seat.Call(0, message, messageID, param2, param3, param4);
        else
            Journal.Error($"Message {messageID} holds a value that does not travel.");

        if (targets == NetworkTargets.All)
            TellMessage(messageID, param2, param3, param4);
    }

    public override void SendInternalMessage(InternalMessage sent)
    {
        seat.Call(0, internalMessage, sent.messageID, sent.parameter1, sent.parameter2, sent.parameter3, sent.parameter4);
        TellInternal(sent);
    }

    public override void AddInput(NetworkInputData input)
    {
        input.executeTimestamp = gameTime.timestamp + inputDelay;
        GetPlayer(myID)?.input.RegisterInput(input);
        seat.Call(0, controls, input.GetCompressedInput(), input.executeTimestamp);
    }

    private void HandleCall(int from, string method, object?[] arguments)
    {
        var sender = GetPlayer(from);
        bool isFromMaster = from == MasterNumber;
        switch (method, arguments)
        {
            case (message, [int code, var value1, var value2, var value3]) when MessageRights.MaySend(sender, code, value1):
                TellMessage(code, value1, value2, value3);
                break;
            case (internalMessage, [int code, int view, var value2, var value3, var value4]):
                if (MayMove(view, from))
                    TellInternal(new InternalMessage(code, view, value2, value3, value4));

                break;
            case (startGame, [int startTime]) when isFromMaster:
                StartHere(startTime, StartGameMode.Normal);
                break;
            case (controls, [int packed, float at]) when sender != null:
                TakeInput(sender, packed, at);
                break;
            case (createObject, [string path, Vector3 position, Quaternion rotation, int view]):
                if (MayMove(view, from) && MayMake(path, view, isFromMaster))
                    HandleCreated(path, position, rotation, view);

                break;
            case (askForObjects, [int]):
                if (IsMasterClient() && (sender as Player)?.TakeList() == true)
                    TellObjects(from);

                break;
            case (tellObjects, _) when isFromMaster:
                if (syncInProgress)
                    TakeObjects(arguments);

                break;
            default:
                Complain($"Player {from} asks for \"{method}\", which cannot be done.");
                break;
        }
    }

    /// <summary>Everybody his own things, the master also those of the room and those without a number.</summary>
    private bool MayMove(int view, int from) =>
        NetworkingView.ViewIDToOwnerID(view) is var owner && (owner == from || owner == SceneOwner && from == MasterNumber);
}
