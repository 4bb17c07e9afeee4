using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Tutorial;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Pages that a lesson opens at its start or on its way, step by step; the drive rests while they are read. Each has the number of its lesson.
/// </summary>
internal static class LessonPages
{
    private const float width = 980, side = 48, pitch = 104;

    /// <summary>How to park nose first.</summary>
    public static void BuildNoseFirst(SceneObject root) =>
        Build(root, lesson: 3, "lesson03Wide", "lesson03Turn", "lesson03Straight");

    /// <summary>How to park backwards beside others.</summary>
    public static void BuildBackwards(SceneObject root) =>
        Build(root, lesson: 5, "lesson05Past", "lesson05Back", "lesson05Straight");

    /// <summary>How to park between two others at a kerb.</summary>
    public static void BuildKerbside(SceneObject root) =>
        Build(root, lesson: 6, "lesson06Stop", "lesson06Back", "lesson06Other");

    private static void Build(SceneObject root, int lesson, params string[] steps)
    {
        string key = $"{TutorialTrigger.Window}{lesson}";
        root.Window<ModalWindow>(key, WindowGroups.Common, (_, page) =>
        {
            float height = 132 + steps.Length * pitch;
            var panel = page.Popup(width, height + 130, isUnasked: true);
            panel.Text($"{FirstWords.Lessons}_level{lesson:00}", Style.PopupTitle).Capitals().FromLeft(side, 76, width - 2 * side);
            for (int i = 0; i < steps.Length; i++)
            {
                var disc = panel.Add<PlateWidget>("Number").At(side, 132 + i * pitch, 64, 64);
                disc.Style = new PlateStyle(Palette.Main) { Radius = 32 };
                disc.Area.Text(Caption.Plain($"{i + 1}"), TextStyles.Strong(44), Palette.Ink).Centred(32, 32, 64);
                panel.Paragraph(steps[i], Style.Body with { LineSpacing = 1.2f }).At(side + 92, 132 + i * pitch, width - 2 * side - 92, pitch - 16);
            }

            panel.MainButton("helpClose").Key(Shortcut.Confirm).At(width - side - 360, height + 4, 360, 88).Closes(key);
        });
    }
}
