using Kerbline.Content;
using Kerbline.Content.Screens;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;

namespace Kerbline.Shots;

/// <summary>Every screen in windows of three shapes and in two languages, one file each.</summary>
public static class ScreenPictures
{
    private static readonly IReadOnlyList<(string Name, int Width, int Height)> shapes =
        [("16x9", 1920, 1080), ("4x3", 1440, 1080), ("21x9", 2520, 1080)];

    private static readonly IReadOnlyList<string> languages = ["en", "zh"];

    /// <summary>Seconds until marks and bars stand still, and all texts have changed.</summary>
    private const float Rest = 1;

    /// <returns>The program's exit code.</returns>
    public static int Draw(string folder)
    {
        Directory.CreateDirectory(folder);
        using var game = new HeadlessHost(
            new HostOptions { Width = 1920, Height = 1080, Start = () => GameStart.Prepare(new StartChoice { IsTrial = true }) }, pictures: true);
        foreach (var plan in ScreenList.All)
        {
            var showing = FrameTasks.Run(ScreenStand.Show(plan));
            game.StepUntil(() => showing.IsDone);
            foreach (var (shape, width, height) in shapes)
            {
                Display.SetSize(width, height);
                foreach (string language in languages)
                {
                    Languages.Choose(language);
                    game.StepSeconds(Rest);
                    var picture = Screenshots.Take();
                    game.Step();
                    File.WriteAllBytes(Path.Combine(folder, $"{plan.Name}-{shape}-{language}.png"), picture.Result!.ToPng());
                }
            }

            ScreenStand.Clear();
            Display.SetSize(1920, 1080);
            game.Step(2);
        }

        return game.Errors.Count == 0 ? 0 : 1;
    }
}
