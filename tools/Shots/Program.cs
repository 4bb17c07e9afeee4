using System.Globalization;
using Kerbline.Content;
using Kerbline.Content.Showroom;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Shots;
using VirovovIror.Cameras;

if (args is ["--list"])
{
    foreach (var known in Showpieces.All)
        Console.WriteLine($"{known.Kind}/{known.Name}");

    return 0;
}

if (args is ["--screens", var folder])
    return ScreenPictures.Draw(folder);

if (args is ["--views", var views])
    return ViewPictures.Draw(views);

if (args is ["--drive", var mission, var drive, .. var rest])
{
    return DrivePictures.Draw(mission, drive, interval: rest is [var seconds, ..] ? float.Parse(seconds, CultureInfo.InvariantCulture) : 3,
        seed: rest is [_, var number, ..] ? int.Parse(number, CultureInfo.InvariantCulture) : 1, again: rest is [.., "again"]);
}

if (Wish.Read(args) is not { } wish)
    return Refuse(Wish.Help);

if (Showpieces.Find(wish.Name) is not { } piece)
    return Refuse($"There is nothing called \"{wish.Name}\": --list shows all names.");

using var game = new HeadlessHost(new HostOptions
{
    Width = wish.Width,
    Height = wish.Height,
    Start = () => GameStart.Prepare(new StartChoice { Language = wish.Language, IsTrial = true })
}, pictures: true);

var showing = FrameTasks.Run(piece.Show());
if (!game.StepUntil(() => showing.IsDone))
    return Refuse($"{wish.Name} did not come up within a minute.");

Languages.Choose(wish.Language);
if (wish.View is { } view)
    CameraSettingsManager.Instance.ChangeCamera(view.cameraType, view.cameraPosition);
if (wish.Quality is { } quality)
    Quality.Level = Quality.Levels.TakeWhile(level => level.Name != quality).Count();
game.StageBegins += PlaceCamera;
game.StepSeconds(wish.After);
var picture = Screenshots.Take();
game.Step();
File.WriteAllBytes(wish.File, picture.Result!.ToPng());
return game.Errors.Count == 0 ? 0 : 1;

void PlaceCamera(FrameStage stage)
{
    if (stage != FrameStage.Drawing || wish.Eye is not { } eye || Camera.Main is not { } camera)
        return;

    camera.Transform.Position = eye;
    if (wish.Target is { } target)
        camera.Transform.LookAt(target);
}

int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
