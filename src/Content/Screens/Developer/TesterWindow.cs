using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using PM;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Shows a page of the tester: its lines at the left, what can be done with the chosen one at the right.</summary>
public sealed class TesterWindow : ModalWindow
{
    private const float refresh = 0.5f; // real seconds

    public PlateButton[] bar = [];
    public PlateButton[] tabs = [];
    public Label title = null!;
    public Label summary = null!;
    public Label[] heads = [];
    public TesterRow[] rows = [];

    /// <summary>Of the chosen line.</summary>
    public Label chosenName = null!;
    public Label[] factNames = [];
    public Label[] factValues = [];
    public Label[] fieldNames = [];
    public InputField[] fields = [];
    public Label[] groups = [];
    public PlateButton[] actions = [];

    private readonly List<TesterAction> offered = [];
    private TesterPage? shown;
    private string? chosen;
    private int first;
    private float sinceRefresh;

    private static PMTesterGUI Tester => PMTesterGUI.Instance!;

    [Callable]
    public void PressBar(int button) => Run(Tester.Buttons[button].Do);

    [Callable]
    public void OpenPage(int page) => Run(() => Tester.ShowScreen(Tester.Pages[page]));

    [Callable]
    public void Choose(int row)
    {
        chosen = rows[row].Line?.Key;
        if (chosen != null)
            Tester.Page.Choose(chosen);

        Refresh();
        ReadFields();
    }

    [Callable]
    public void Act(int action) => Run(offered[action].Do);

    /// <param name="lines">Down.</param>
    [Callable]
    public void Scroll(int lines)
    {
        first += lines;
        Refresh();
    }

    protected override void Started()
    {
        base.Started();
        Listen(() => Core.UI.WindowShown += MakeRoom, () => Core.UI?.WindowShown -= MakeRoom);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        PMTesterGUI.Open(); // pictures of screens show it without its key
        PM.Console.Open();
        shown = null;
        Refresh();
    }

    protected override void Frame()
    {
        base.Frame();
        sinceRefresh += Clock.RealDelta;
        if (!IsVisible || sinceRefresh <= refresh)
            return;

        TakeFields();
        Refresh();
    }

    /// <summary>Pages of the game lie below it, and some calls open one.</summary>
    private void MakeRoom(IWindow page)
    {
        if (IsVisible && page.Group is WindowGroups.Menu or WindowGroups.Common)
            Hide();
    }

    private void TakeFields()
    {
        if (PMTesterGUI.Instance == null || Tester.Page != shown)
            return;

        foreach (var (i, field) in shown.Fields.Index())
            field.Text = fields[i].Text;
    }

    /// <summary>What the developer has written counts, and may be changed by what he does.</summary>
    private void Run(Action action)
    {
        TakeFields();
        action();
        if (PMTesterGUI.Instance == null)
            return;

        Refresh();
        ReadFields();
    }

    private void ReadFields()
    {
        foreach (var (i, field) in Tester.Page.Fields.Index())
            fields[i].Text = field.Text;
    }

    private void Refresh()
    {
        sinceRefresh = 0;
        if (PMTesterGUI.Instance == null)
            return;

        var page = Tester.Page;
        if (page != shown)
        {
            (shown, chosen, first) = (page, null, 0);
            ReadFields();
        }

        foreach (var (i, button) in Tester.Buttons.Index())
        {
            bar[i].Object.Active = button.Caption != "";
            bar[i].caption!.SetTextDirectly(button.Caption);
        }

        for (int i = 0; i < tabs.Length; i++)
        {
            tabs[i].caption!.SetTextDirectly(Tester.Pages[i].Title);
            tabs[i].IsChosen = Tester.Pages[i] == page;
        }

        title.SetTextDirectly(page.Title);
        summary.SetTextDirectly(page.Summary);
        ShowLines(page);
        ShowChosen(page);
    }

    private void ShowLines(TesterPage page)
    {
        var lines = page.Lines;
        if (!lines.Any(line => line.Key == chosen))
            chosen = null;

        if (chosen == null && lines.Count > 0)
        {
            chosen = lines[0].Key;
            page.Choose(chosen);
            ReadFields();
        }

        if (page.Wanted is { } wanted && lines.Index().FirstOrDefault(line => line.Item.Key == wanted) is { Item: not null } found)
        {
            (chosen, first) = (wanted, found.Index);
            page.Choose(wanted);
        }

        first = Math.Clamp(first, 0, Math.Max(0, lines.Count - rows.Length));
        float width = rows[0].Area.Rect.Width;
        for (int i = 0; i < heads.Length; i++)
        {
            var column = page.Columns.ElementAtOrDefault(i);
            heads[i].SetTextDirectly(column.Name ?? "");
            heads[i].AreaOf().SetFromTop(16 + column.Left * width, 202, RoomOf(page, i, width), 28);
        }

        for (int i = 0; i < rows.Length; i++)
            rows[i].Show(lines.ElementAtOrDefault(first + i), page, chosen);
    }

    internal static float RoomOf(TesterPage page, int column, float width) =>
        (page.Columns.ElementAtOrDefault(column + 1) is { Name: not null } next
            ? next.Left - page.Columns[column].Left
            : 1 - page.Columns.ElementAtOrDefault(column).Left) * width - 12;

    private void ShowChosen(TesterPage page)
    {
        const float left = 20, width = 636, line = 30, fieldHeight = 74, buttonHeight = 46, gap = 8;
        const int columns = 4;
        chosenName.SetTextDirectly(chosen ?? page.Title);
        var facts = page.Facts(chosen);
        for (int i = 0; i < factNames.Length; i++)
        {
            factNames[i].SetTextDirectly(facts.ElementAtOrDefault(i).Name ?? "");
            factValues[i].SetTextDirectly(facts.ElementAtOrDefault(i).Value ?? "");
        }

        float top = 62 + Math.Min(facts.Count, factNames.Length) * line;
        for (int i = 0; i < fields.Length; i++)
        {
            bool isUsed = i < page.Fields.Count;
            fields[i].Object.Active = isUsed;
            fieldNames[i].SetTextDirectly(isUsed ? page.Fields[i].Name : "");
            float place = left + i % 2 * (width / 2 + gap / 2);
            fieldNames[i].AreaOf().SetFromTop(place, top + i / 2 * fieldHeight, width / 2, 24);
            fields[i].Area.SetFromTop(place, top + 26 + i / 2 * fieldHeight, (width - gap) / 2, 40);
        }

        top += (page.Fields.Count + 1) / 2 * fieldHeight;
        offered.Clear();
        offered.AddRange(page.Actions(chosen));
        int group = 0, number = 0;
        foreach (var together in offered.GroupBy(action => action.Group))
        {
            groups[group].SetTextDirectly(together.Key);
            groups[group++].AreaOf().SetFromTop(left, top, width, 28);
            top += 30;
            int begin = number;
            foreach (var action in together)
            {
                int place = number - begin;
                const float wide = (width - (columns - 1) * gap) / columns;
                actions[number].Object.Active = true;
                actions[number].caption!.SetTextDirectly(action.Caption);
                actions[number++].Area.SetFromTop(left + place % columns * (wide + gap), top + place / columns * (buttonHeight + gap), wide, buttonHeight);
            }

            top += (number - begin + columns - 1) / columns * (buttonHeight + gap) + 4;
        }

        for (; group < groups.Length; group++)
            groups[group].SetTextDirectly("");

        for (; number < actions.Length; number++)
            actions[number].Object.Active = false;
    }
}
