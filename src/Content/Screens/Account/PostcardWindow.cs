using System.Globalization;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using PM;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>Makes a postcard of what is to be shared, and gives it to the player: as a file, in the clipboard, or for a mail.</summary>
public sealed class PostcardWindow : ShareWindow
{
    private const string folder = "postcards";

    public PictureWidget card = null!;
    public Switch named = null!;
    public Label news = null!;

    private GreetingCard? content;
    private string subject = "";

    [Callable]
    public void Keep()
    {
        string name = string.Create(CultureInfo.InvariantCulture, $"Kerbline {Clock.Wall.GetLocalNow():yyyy-MM-dd HH-mm-ss}.png");
        try
        {
            Files.Write($"{folder}/{name}", card.Picture!.ToPng());
        }
        catch (IOException error)
        {
            Log.Warning($"A postcard: {error.Message}");
            news.SetText("shareNotKept");
            return;
        }

        OutsideDevice.ShowFolder(Path.Combine(Files.UserFolder, folder));
        news.SetText("shareKept", name);
    }

    [Callable]
    public void Copy() => news.SetText(Device.CopyPicture(card.Picture!) ? "shareCopied" : "shareNotCopied");

    /// <summary>No address can carry a picture, so it lies in the clipboard.</summary>
    [Callable]
    public void Write()
    {
        bool isCopied = Device.CopyPicture(card.Picture!), isOpen = PluginManager.ShowMailComposer("", subject, content!.Line, isHTML: false);
        news.SetText(!isOpen ? "shareNoMail" : isCopied ? "shareMailOpen" : "shareNotCopied");
    }

    protected override void Initialize()
    {
        base.Initialize();
        named.ValueChanged += _ => Draw();
    }

    protected override void Present(string text, string subject, Picture? picture)
    {
        this.subject = subject;
        var run = GameManager.Instance is { GameState: GameState.EndGameScreen, GameResult: GameResult.Finished } level ? level.Score : null;
        content = new GreetingCard(
            picture ?? Assets.Load<Picture>("Pictures/Packs/Halvesk_FreeRoam"), subject, text, run?.StarCount ?? 0,
            run == null ? "" : TextUtils.TimeFormater(run.ScoredTime));
        news.SetText("shareInfo");
        Draw();
    }

    protected override void OnHidden()
    {
        World.Destroy(card.Picture);
        card.Picture = null;
        base.OnHidden();
    }

    private void Draw()
    {
        if (content is not { } shown)
            return;

        string[] sender = [named.isOn ? GamesAccount.NameOfPlayer() : "", shown.Sender];
        World.Destroy(card.Picture);
        card.Picture = (shown with { Sender = string.Join("  ·  ", sender.Where(part => part != "")) }).Paint();
    }
}
