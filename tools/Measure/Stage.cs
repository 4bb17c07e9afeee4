using Kerbline.Content;
using Kerbline.Content.Showroom;
using Kerbline.Engine.Hosting;

namespace Kerbline.Measure;

/// <summary>A run that shows one thing.</summary>
internal static class Stage
{
    /// <exception cref="ArgumentException">Nothing has this name.</exception>
    public static HeadlessHost Open(string name, bool pictures)
    {
        if (Showpieces.Find(name) is not { } piece)
            throw new ArgumentException($"There is nothing called \"{name}\".");

        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) }, pictures);
        var showing = FrameTasks.Run(piece.Show());
        game.StepUntil(() => showing.IsDone);
        return game;
    }
}
