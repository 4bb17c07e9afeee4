using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>Types the plate of a friend's room, and looks whether it is there.</summary>
public sealed class RoomWindow : ModalWindow
{
    public const string WindowKey = "RoomWindow";

    public NumberPlate plate = null!;
    public Label words = null!;
    public PlateButton join = null!;

    /// <summary>The first of them.</summary>
    public PlateButton letters = null!;

    private bool isKnocking;

    /// <summary>The plate was not typed: the next letter begins another one.</summary>
    private bool isOffered;

    [Callable]
    public void Type(string letter)
    {
        if (plate.IsWrong || isOffered)
            plate.Code = "";

        if (plate.Code.Length < RoomCode.Length)
            Show(plate.Code + letter, isWrong: false);
    }

    [Callable]
    public void Erase() => Show(plate.Code.Length > 0 ? plate.Code[..^1] : "", isWrong: false);

    /// <summary>Only those come whom the player tells its plate.</summary>
    [Callable]
    public void Open() => Go(RoomCode.Make());

    /// <summary>A room in which nobody is was not there before.</summary>
    [Callable]
    public void Join()
    {
        if (isKnocking)
            return;

        if (plate.Code.Length < RoomCode.Length)
        {
            words.Color = Palette.Stop;
            return;
        }

        isKnocking = true;
        words.SetText("lobbyLooking");
        MultiplayerCommands.ConnectToRoom(plate.Code);
        RunTask(Knock());
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        isKnocking = false;
        Show(Networking.LastRoom.Length == RoomCode.Length ? Networking.LastRoom : "", isWrong: false);
        isOffered = plate.Code != ""; // his friends may still be there
        firstControl = isOffered ? join : letters;
    }

    /// <summary>Whoever goes back while he knocks does not want to come in any more.</summary>
    protected override void OnWillHide()
    {
        base.OnWillHide();
        if (isKnocking)
            MultiplayerCommands.Disconnect();
    }

    protected override void Frame()
    {
        if (!IsVisible || !IsFocused || isKnocking)
            return;

        foreach (var key in Keyboard.Presses)
        {
            if (key == Keys.Backspace)
                Erase();
            else if (NumberPlate.LetterOn(key) is { } letter)
                Type(letter);
        }
    }

    private IEnumerator<Wait> Knock()
    {
        const double patience = 6; // real seconds
        double end = Clock.RealNow + patience;
        yield return Wait.Until(() => Networking.players.Length > 0 || Networking.Hosted == null || Clock.RealNow > end);
        isKnocking = false;
        if (Networking.players.Length > 1)
        {
            Enter();
            yield break;
        }

        if (Networking.Hosted != null)
            MultiplayerCommands.Disconnect();

        Show(plate.Code, isWrong: true);
        if (MultiplayerModule.LossReason == MultiplayerModule.FullReason)
            words.SetText("roomFull");
    }

    private void Go(string code)
    {
        MultiplayerCommands.ConnectToRoom(code);
        Enter();
    }

    private void Enter()
    {
        Hide();
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
    }

    private void Show(string code, bool isWrong)
    {
        (plate.Code, plate.IsWrong, plate.IsTyped, isOffered) = (code, isWrong, !isWrong, false);
        words.SetText(isWrong ? "roomUnknown" : "roomType");
        words.Color = isWrong ? Palette.Stop : Palette.SoftText;
        join.ShownState = code.Length < RoomCode.Length ? ControlState.Off : null; // a press says what is missing
        join.Dress();
        if (code.Length == RoomCode.Length && IsFocused)
            join.Focus(); // Enter joins, whichever letter was pressed last
    }
}
