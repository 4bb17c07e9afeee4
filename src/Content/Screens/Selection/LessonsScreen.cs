using Kerbline.Content.Look;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Missions;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>The lessons as large cards, each with a plan of what has to be done.</summary>
internal static class LessonsScreen
{
    private const int columns = 5;
    private const float gap = 24;
    private const float pageWidth = 1792;
    private const float pageHeight = 2 * LessonCard.Height + gap;

    public static void Build(SceneObject root) => root.Window<LevelsWindow>(WindowKeys.Levels, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        var head = page.Edge(0, 1);
        head.Add<TitleBars>("Bars").At(Style.SideMargin, Style.TitleMiddle - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        var title = head.Row(28).At(146, Style.TitleMiddle - 40, 1000, 80);
        var name = title.Text("", Style.Title).Capitals();
        var passed = title.Text("lessonsPassed", Style.Value with { Size = 30 }, Palette.SoftText);
        passed.Object.Add<MissionCountForCurrentGameMode>(count => count.title = passed);

        var pages = SnappingRow.Make(page.Held(0.5f, 0.5f), gap: 2 * Style.SideMargin);
        pages.Scroller.At(Style.SideMargin, 156, pageWidth, pageHeight);
        window.list = root.Add<LevelList>(list =>
        {
            (list.levelGroupName, list.scroll, list.scrollRectSnap) = (name, pages.Scroller, pages.Snap);
            (list.pageElement, list.listElement) = (MakePage(page), MakeCard(page));
        });

        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(WindowKeys.Levels);
        var corner = page.MainCorner();
        corner.HintsBeside(([Shortcut.Left, Shortcut.Right, Shortcut.Up, Shortcut.Down], "hintChoose"));
        corner.MainButton("lessonStart").Key(Shortcut.Confirm).Wish(Style.MainButton.X).Do(window.StartChosen);
    });

    public static void ShowSample(Window window) =>
        GameplaySettings.Choose(MissionPacksConfigNode.Licence, PackPlan.MissionName(0));

    private static SceneObject MakePage(Area page)
    {
        var template = page.Add<Area>("Page template").Wish(pageWidth, pageHeight);
        template.Object.Active = false;
        template.Object.Add<GridLayout>(grid =>
            (grid.CellSize, grid.Gap, grid.RowGap, grid.Columns, grid.VerticalAlign) =
            (new Vector2(LessonCard.Width, LessonCard.Height), gap, gap, columns, VerticalAlign.Top));
        return template.Object;
    }

    private static SceneObject MakeCard(Area page)
    {
        var card = LessonCard.Make(page);
        card.Object.Active = false;
        return card.Object;
    }
}
