using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

/// <summary>A window of 1920 x 1080 with an empty sheet, so that pixels are units.</summary>
internal sealed class Screen : IDisposable
{
    public Screen()
    {
        Game = new HeadlessHost(new HostOptions { Width = 1920, Height = 1080 });
        Input = new SceneObject("Input").Add<InterfaceInput>();
        Ground = AddSheet(0);
    }

    public HeadlessHost Game { get; }

    public InputRobot Hands => Game.Input;

    public InterfaceInput Input { get; }

    public Area Ground { get; }

    public Area AddSheet(int order, bool modal = false)
    {
        var sheet = new SceneObject($"Sheet {order}").Add<Sheet>(made => (made.Order, made.Modal) = (order, modal));
        return sheet.Object.GetOrAdd<Area>();
    }

    public void Step(int frames = 1) => Game.Step(frames);

    public void Dispose()
    {
        var errors = Game.Errors;
        Game.Dispose(); // first, or no other test could begin
        Assert.Empty(errors);
    }
}
