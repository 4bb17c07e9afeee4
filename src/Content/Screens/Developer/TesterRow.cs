using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using PM;

namespace Kerbline.Content.Screens.Developer;

/// <summary>One line of the tester's list. The wheel turns the whole list.</summary>
public sealed class TesterRow : PlateButton, IWheelTarget
{
    public Label[] cells = [];
    public TesterWindow window = null!;

    public TesterLine? Line { get; private set; }

    public void WheelTurned(Pointer pointer, Vector2 notches) => window.Scroll(-(int)MathF.Round(notches.Y * 3));

    public void Show(TesterLine? line, TesterPage page, string? chosen)
    {
        Line = line;
        Object.Active = line != null;
        if (line == null)
            return;

        IsChosen = line.Key == chosen;
        for (int i = 0; i < cells.Length; i++)
        {
            cells[i].SetTextDirectly(line.Cells.ElementAtOrDefault(i) ?? "");
            if (i >= page.Columns.Count)
                continue;

            float width = Area.Rect.Width;
            cells[i].AreaOf().SetFromTop(page.Columns[i].Left * width + 8, 6, TesterWindow.RoomOf(page, i, width), 28);
            cells[i].Style = i == 0 ? DeveloperPieces.Strong : DeveloperPieces.Small;
            cells[i].Color = i == page.Columns.Count - 1 || page.Columns[i].Name == "State" ? line.IsGood switch
            {
                true => Palette.Go,
                false => Palette.Stop,
                _ => DeveloperPieces.Paper
            } : i > 0 ? DeveloperPieces.Paper : IsChosen ? Palette.Main : Palette.Text;
        }
    }
}
