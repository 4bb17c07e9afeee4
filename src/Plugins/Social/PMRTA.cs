using PM;
using Velmorin.Hosting;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using Velmorin.UI.Internal;

/// <summary>
/// Asks the player how many stars the game is worth. Many are told at once; three or fewer lead to a second page, on which he can say what should be
/// better. What follows from an answer is up to those who listen. It is told once for each showing.
/// </summary>
public sealed class PMRTA : ModalWindow
{
    public const string WindowKey = "Rate", Template = "PluginManager/RTA";

    /// <summary>From here on the player likes it.</summary>
    public const int ManyStars = 4;

    private byte starsNo;
    private bool isWaiting;

    public SceneObject StarsPanel = null!;
    public SceneObject MailPanel = null!;

    public override int RenderLayer => ActivityWindow.LayerOfQuestion(base.RenderLayer);

    /// <summary>The first is for one star.</summary>
    public PMRTAStar[] Stars = [];
    public InputField MailMessage = null!;

    /// <summary>Closed without an answer.</summary>
    public static event Action? RateThisAppFailEvent { add => failed.Value += value; remove => failed.Value -= value; }

    /// <summary>With the number of stars.</summary>
    public static event Action<int>? RateThisAppSuccessEvent { add => succeeded.Value += value; remove => succeeded.Value -= value; }

    /// <summary>The same, and what should be better. May be empty.</summary>
    public static event Action<int, string>? RateThisAppSuccessWithMailEvent { add => written.Value += value; remove => written.Value -= value; }

    /// <summary>So many are lit now.</summary>
    public event Action<int>? StarsShown;

    public void ShowRTA()
    {
        isWaiting = true;
        SetVisibleStarsNumber(0);
        (StarsPanel.Active, MailPanel.Active) = (true, false);
        Show();
    }

    public void SetVisibleStarsNumber(int starsAmmount)
    {
        for (int i = 0; i < Stars.Length; i++)
            Stars[i].SetLit(i < starsAmmount);

        EachHandler.Call(StarsShown, starsAmmount);
    }

    public void HandleStarClicked(byte stars)
    {
        starsNo = stars;
        if (stars < ManyStars)
            ShowMailPanel();
        else
            Answer(() => EachHandler.Call(succeeded.Value, stars));
    }

    /// <summary>For a button that stands for so many stars: few are an answer, too, and nobody writes anything.</summary>
    [Callable]
    public void ReportStars(byte stars) => Answer(() => EachHandler.Call(succeeded.Value, stars));

    public void ShowMailPanel()
    {
        (StarsPanel.Active, MailPanel.Active) = (false, true);
        MailMessage.Begin(); // he types at once
    }

    [Callable]
    public void SendMailPressed() => Answer(() => EachHandler.Call(written.Value, handler => handler(starsNo, MailMessage.Text)));

    [Callable]
    public void ExitButtonPressed() => Hide();

    /// <summary>However it is closed, it is an answer.</summary>
    public override void Hide(HideCallArgs args)
    {
        base.Hide(args);
        if (isWaiting)
            Answer(() => EachHandler.Call(failed.Value), isOpen: false);
    }

    private void Answer(Action tell, bool isOpen = true)
    {
        isWaiting = false;
        if (isOpen)
            Hide();

        tell();
    }

    private static readonly PerRun<Action?> failed = new();
    private static readonly PerRun<Action<int>?> succeeded = new();
    private static readonly PerRun<Action<int, string>?> written = new();
}
