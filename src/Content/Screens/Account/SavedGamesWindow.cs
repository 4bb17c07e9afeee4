using Kerbline.Content.Player;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>The player keeps copies of his game here, and goes back to one of them. Somebody else may only ask him for a name.</summary>
public sealed class SavedGamesWindow : StandardWindow, ISavedGamesPage
{
    public const string WindowKey = ISavedGamesPage.WindowKey;

    public Label title = null!;
    public SavedGameCard[] cards = [];
    public PlateButton fresh = null!;
    public PlateButton load = null!;
    public PlateButton delete = null!;
    public PlateButton folder = null!;

    /// <summary>How many files cannot be shown, so that nobody looks for them.</summary>
    public Label damaged = null!;

    /// <summary>To older ones and back, when there are more than cards.</summary>
    public SceneObject turns = null!;

    private IReadOnlyList<GameCopy> games = [];
    private int first, chosen;

    /// <summary>Somebody waits for one of these names.</summary>
    private (IReadOnlyList<string> Names, Action<string?> Answer)? question;

    public static void ShowSample(Window window)
    {
        Owned.Show(window);
        var now = Clock.Wall.GetLocalNow();
        ((SavedGamesWindow)window).Present(
        [
            Sample("Halvesk_Night", new GameCopyFacts(now.AddHours(-1), "", Device.Id, 12, 1240, 24, 3)),
            Sample("LakeSide_Car", new GameCopyFacts(now.AddDays(-1), "Notebook", "", 11, 2015, 21, 3)),
            Sample("Halvesk_Bus", new GameCopyFacts(now.AddDays(-14), "", Device.Id, 7, 310, 12, 2)),
        ]);

        static GameCopy Sample(string picture, GameCopyFacts facts) => new(picture, facts, Assets.Load<Picture>("Pictures/Packs/" + picture));
    }

    public void Pick(IReadOnlyList<string> names, Action<string?> answer)
    {
        Answer(null);
        question = (names, answer);
        Show();
    }

    [Callable]
    public void Choose(int card)
    {
        chosen = card;
        for (int i = 0; i < cards.Length; i++)
            cards[i].button.IsChosen = i == card;
    }

    [Callable]
    public void SaveHere() => Try(() =>
    {
        GameCopy.Make();
        first = chosen = 0; // where the new one stands
        Present(GameCopy.All);
    });

    [Callable]
    public void Load()
    {
        if (question is var (names, _))
        {
            Answer(names.ElementAtOrDefault(first + chosen));
            Hide();
            return;
        }

        Try(() =>
        {
            if (Chosen?.Restore() == false)
                Tell("savedDamaged");
        });
    }

    [Callable]
    public void Delete()
    {
        if (Chosen is not { } game)
            return;

        string[] answers = [Core.Locale.GetString("savedKeep"), Core.Locale.GetString("savedDelete")];
        OutsideDevice.Ask(Core.Locale.GetString("savedAsk"), Core.Locale.GetString("savedAskText"), answers, answer =>
        {
            if (answer != 1)
                return;

            Try(() => SavedGames.Delete(game.Name));
            if (this.Alive() != null)
                Present(GameCopy.All);
        });
    }

    [Callable]
    public void ShowFolder() => OutsideDevice.ShowFolder(Path.Combine(Files.UserFolder, SavedGames.Folder));

    [Callable]
    public void Turn(int steps)
    {
        first = Math.Clamp(first + steps, 0, Math.Max(0, Count - cards.Length));
        ShowCards();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        first = 0;
        Present(GameCopy.All);
        firstControl = Count == 0 ? question == null ? fresh : folder
            : question != null ? cards[0].button
            : cards[Math.Min(games.Index().FirstOrDefault(game => !game.Item.IsInUse).Index, cards.Length - 1)].button;
    }

    protected override void OnHidden()
    {
        games = [];
        Answer(null);
        base.OnHidden();
    }

    protected override void Frame()
    {
        base.Frame();
        int focused = Array.FindIndex(cards, card => card.button.Object == InterfaceInput.Current?.Focused.Alive());
        if (IsEnabled && focused >= 0 && focused != chosen)
            Choose(focused);
    }

    /// <summary>The disk may be full.</summary>
    private static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (IOException error)
        {
            Log.Warning($"A saved game: {error.Message}");
            Tell("savedFailed");
        }
    }

    private static void Tell([KeyOf(KeyKind.Text)] string text) =>
        OutsideDevice.Ask(Core.Locale.GetString("savedTitle"), Core.Locale.GetString(text), [], static _ => { });

    private int Count => question?.Names.Count ?? games.Count;

    private void Answer(string? name)
    {
        var asked = question;
        question = null;
        asked?.Answer(name);
    }

    private GameCopy? Chosen => games.ElementAtOrDefault(first + chosen);

    private void Present(IReadOnlyList<GameCopy> all)
    {
        games = all;
        Turn(0);
        Choose(Math.Clamp(chosen, 0, Math.Clamp(Count, 1, cards.Length) - 1));
        load.Interactive = delete.Interactive = Count > 0;
        title.SetText(question == null ? "savedTitle" : "savedSelect");
        load.caption!.SetText(question == null ? "savedLoad" : "hintChoose");
        fresh.Interactive = delete.Object.Active = question == null;
        turns.Active = Count > cards.Length;
        int unreadable = SavedGames.Names.Count(name => name != AndroidSave.SaveName) - games.Count;
        damaged.Object.Active = unreadable > 0;
        damaged.SetText("savedUnreadable", $"{unreadable}");
    }

    private void ShowCards()
    {
        for (int i = 0; i < cards.Length; i++)
        {
            if (question?.Names.ElementAtOrDefault(first + i) is { } name && games.All(game => game.Name != name))
                cards[i].Show(name);
            else
                cards[i].Show(question is var (names, _)
                    ? games.FirstOrDefault(game => game.Name == names.ElementAtOrDefault(first + i))
                    : games.ElementAtOrDefault(first + i));
        }
    }
}
