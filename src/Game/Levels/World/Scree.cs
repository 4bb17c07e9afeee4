using Kerbline.Engine.Drawing;

namespace VirovovIror;

/// <summary>Saves what the player sees as "Screenshot.png" in his folder, once.</summary>
public class Scree : Behaviour
{
    public const string FileName = "Screenshot.png";

    protected override void Started() => Screenshots.Take().Done += taken =>
    {
        if (((Operation<Picture>)taken).Result is not { } picture)
            return;

        Files.Write(FileName, picture.ToPng());
        World.Destroy(picture);
        Log.Info("Done");
    };
}
