using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Tutorial;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Pages that a lesson opens at its start or on its way, step by step; the drive rests while they are read. Each has a number.</summary>
internal static class LessonPages
{
    private const float width = 980, side = 48, pitch = 104;

    /// <summary>How to park nose first.</summary>
    public static void BuildNoseFirst(SceneObject root) =>
        Build(root, number: 1, "DrivingLicense_level03", "lesson03Wide", "lesson03Turn", "lesson03Straight");

    /// <summary>How to park between two others at a kerb.</summary>
    public static void BuildKerbside(SceneObject root) =>
        Build(root, number: 2, "DrivingLicense_level06", "lesson06Stop", "lesson06Back", "lesson06Other");

    private static void Build(SceneObject root, int number, string title, params string[] steps)
    {
        string key = $"{TutorialTrigger.Window}{number}";
        root.Window<ModalWindow>(key, WindowGroups.Common, (_, page) =>
        {
            float height = 132 + steps.Length * pitch;
            var panel = page.Popup(width, height + 130);
            panel.Text(title, Style.PopupTitle).Capitals().FromLeft(side, 76, width - 2 * side);
            for (int i = 0; i < steps.Length; i++)
            {
                var disc = panel.Add<PlateWidget>("Number").At(side, 132 + i * pitch, 64, 64);
                disc.Style = new PlateStyle(Palette.Main) { Radius = 32 };
                disc.Area.Text(Caption.Plain($"{i + 1}"), TextStyles.Strong(44), Palette.Ink).Centred(32, 32, 64);
                panel.Paragraph(steps[i], Style.Body with { LineSpacing = 1.2f }).At(side + 92, 132 + i * pitch, width - 2 * side - 92, pitch - 16);
            }

            panel.MainButton("lessonStart").Key(Shortcut.Confirm).At(width - side - 360, height + 4, 360, 88).Closes(key);
        });
    }
}
