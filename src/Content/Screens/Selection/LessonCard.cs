using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>A mission as a large card: plan, title, result.</summary>
internal static class LessonCard
{
    public const float Width = 339;
    public const float Height = 348;

    private const float planHeight = 196;
    private const float side = 20;

    public static LevelButton Make(Area parent)
    {
        var card = parent.Card("Lesson").At(0, 0, Width, Height);
        card.isMainAction = true;
        var area = card.Area;
        var level = card.Object.Add<LevelButton>();

        var plan = area.Add<Area>("Plan").At(2, 2, Width - 4, planHeight);
        (plan.Clips, plan.ClipRadius) = (true, Style.CardRadius - 2);
        plan.Add<MissionPlanView>("Ways").Covering();
        AddGrounds(area, level);

        level.levelNumber = area.Text("", TextStyles.Strong(50), Palette.Text);
        level.levelNumber.FromLeft(side, 242, 60);
        level.missionTitle = area.Text("", TextStyles.Value(28)).FromLeft(62, 242, Width - 62 - side);
        level.levelTime = area.Text("", TextStyles.Value(28), Palette.SoftText).FromRight(Width - side, 310, 140);
        level.newMark = area.Text("lessonNew", TextStyles.Value(28), Palette.Main).FromRight(Width - side, 310, 140).Object;

        var open = area.Add<Stars>("Stars").At(side - 6, 290, 117, 40);
        level.openState = open.Object;
        for (int won = 1; won <= 3; won++)
        {
            var stars = area.Add<Stars>($"{won} won").At(side - 6, 290, 117, 40);
            stars.Won = won;
            level.stars[won - 1] = stars.Object;
        }

        AddLock(area, level);
        return level;
    }

    /// <summary>Over the plan, so that it has the card's own corners, and below the words, so that they stay clear.</summary>
    private static void AddGrounds(Area area, LevelButton level)
    {
        level.backGrounds =
        [
            area.Frame("Locked ground", Palette.Ink.WithAlpha(0.55f), Color.Hex(0x2A3957), 2),
            area.Frame("Open", Color.Clear, Palette.ButtonEdge, 2),
            area.Frame("Gold", Color.Clear, Palette.Main, 3)
        ];
        level.selected = area.Frame("Chosen", Color.White.WithAlpha(0.05f), Color.Hex(0x9FB2D4), 3);
    }

    private static void AddLock(Area area, LevelButton level)
    {
        var locked = area.Add<Area>("Locked").Covering();
        locked.Icon(Icons.Locked, Palette.SoftText).At(side, 296, 28, 28);
        level.levelBefore = locked.Text("lessonAfter", Style.Soft, Palette.SoftText).FromLeft(60, 310, Width - 60 - side);
        level.lockedState = locked.Object;
    }
}
