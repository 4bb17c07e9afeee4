using System.Globalization;
using VirovovIror.Cameras;

namespace Kerbline.Shots;

/// <summary>Which picture is wanted.</summary>
public sealed record Wish
{
    public const string Help = """
        Draws a scene, vehicle, screen or level into a PNG file, without any display.

          ./shots NAME FILE.png [options]
          ./shots --list               names of everything that can be drawn
          ./shots --screens FOLDER     all screens in three shapes and two languages
          ./shots --views FOLDER       what the driver of each vehicle sees: cabin and bonnet
          ./shots --drive MISSION FOLDER [SECONDS [SEED]]
                                       the scripted driver plays it; a picture every 3 seconds. Each seed is another traffic

          --size 1920x1080
          --language zh                two letters
          --camera X,Y,Z[,X,Y,Z]       where it stands, and the point it looks at; metres
          --view cabin                 as the driver of a mission sees it; or bonnet, or above
          --quality High               instead of what the settings say: Low, Medium, High, Ultra, Best
          --after SECONDS              of the game, before the picture is taken; 0.5 without it

          ./shots Torvan_T150 car.png
          ./shots DrivingLicense/level01 lesson.png            a mission before anybody drives
          ./shots showroom town.png --size 1280x720 --after 3 --camera 4,2,-8,0,1,0
          ./shots scene/game_Halvesk town.png --size 2048x2048 --camera 240,560,240,240,0,241      a town from above
          ./shots --drive Halvesk_Car/level05 film 3 1 again   for a player who has won it before: his best drive goes ahead
        """;

    public string Name { get; private init; } = "";

    public string File { get; private init; } = "";

    public int Width { get; private init; } = 1920;

    public int Height { get; private init; } = 1080;

    public string? Language { get; private init; }

    public Vector3? Eye { get; private init; }

    public Vector3? Target { get; private init; }

    public float After { get; private init; } = 0.5f;

    /// <summary>Of a driver; null: from behind.</summary>
    public CameraView? View { get; private init; }

    /// <summary>Null: as in the settings.</summary>
    public string? Quality { get; private init; }

    /// <summary>Null when they make no sense.</summary>
    public static Wish? Read(string[] words)
    {
        if (words.Length < 2 || words.Length % 2 != 0)
            return null;

        Wish? wish = new() { Name = words[0], File = words[1] };
        for (int index = 2; index < words.Length; index += 2)
            wish = wish?.With(words[index], words[index + 1]);

        return wish;
    }

    private Wish? With(string option, string value)
    {
        switch (option, Numbers(value))
        {
            case ("--size", [>= 1 and <= 16384 and var width, >= 1 and <= 16384 and var height]):
                return this with { Width = (int)width, Height = (int)height };
            case ("--language", _):
                return this with { Language = value };
            case ("--camera", [var x, var y, var z]):
                return this with { Eye = new Vector3(x, y, z) };
            case ("--camera", [var x, var y, var z, var toX, var toY, var toZ]):
                return this with { Eye = new Vector3(x, y, z), Target = new Vector3(toX, toY, toZ) };
            case ("--view", _) when value is "cabin" or "bonnet" or "above":
                return this with
                {
                    View = new CameraView(
                        value == "cabin" ? CameraType.Cabin : CameraType.Outside,
                        value == "above" ? RelativeCameraPosition.Center : RelativeCameraPosition.Bonnet)
                };
            case ("--quality", _) when QualityNames.Contains(value):
                return this with { Quality = value };
            case ("--after", [>= 0 and var seconds]):
                return this with { After = seconds };
            default:
                return null;
        }
    }

    private static readonly IReadOnlyList<string> QualityNames = ["Low", "Medium", "High", "Ultra", "Best"];

    private static float[] Numbers(string text)
    {
        var numbers = new List<float>();
        foreach (string part in text.Split(',', 'x'))
        {
            if (!float.TryParse(part, CultureInfo.InvariantCulture, out float number))
                return [];

            numbers.Add(number);
        }

        return [.. numbers];
    }
}
