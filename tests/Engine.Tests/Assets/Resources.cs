using Kerbline.Engine.Hosting;
using Kerbline.Engine.Sound;

namespace Kerbline.Engine.Tests;

public class Resources
{
    [Fact]
    public void TemplatesSleepAndTheirCopiesWake()
    {
        using var game = new HeadlessHost();
        int built = 0;
        Assets.RegisterTemplate("Props/Gate", root =>
        {
            built++;
            root.Add<Waker>();
            new SceneObject("Wing", root.Transform).Add<Waker>();
        });

        var template = Assets.Load<SceneObject>("Props/Gate")!;
        Assert.Same(template, Assets.Load<SceneObject>("Props/Gate"));
        Assert.Equal(("Gate", 1), (template.Name, built));
        Assert.Null(World.FindNamed("Gate", inactiveToo: true));

        var copy = World.Copy(template);
        Assert.Equal([true, true], copy.GetAllInChildren<Waker>().Select(part => part.IsAwake));
        Assert.Equal([false, false], template.GetAllInChildren<Waker>(inactiveToo: true).Select(part => part.IsAwake));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void KindAndPathDecide()
    {
        using var game = new HeadlessHost();
        Assets.Register("b/one", () => new Note("first"));
        Assets.Register("b/deep/two", () => new Note("second"));
        Assets.Register("b/one", () => SoundClip.FromSamples("one", new float[8]));
        Assets.Register("bb/other", () => new Note("other"));
        Assets.Register<Note>("b/faulty", () => throw new InvalidOperationException());

        Assert.Equal("first", Assets.Load<Note>("b/one")?.Text);
        Assert.Equal("one", Assets.Load<SoundClip>("b/one")?.Name);
        Assert.Null(Assets.Load<Note>("B/one"));
        Assert.Null(Assets.Load<Note>("b/faulty"));
        Assert.Single(game.Errors);
        Assert.Equal(["b/deep/two", "b/faulty", "b/one"], Assets.Paths<Note>("b"));
        Assert.Equal(["second", "first"], Assets.LoadAll<DataObject>("b/").Cast<Note>().Select(note => note.Text));
    }

    [Fact]
    public void UnusedOnesAreForgottenButNeverDoubled()
    {
        using var game = new HeadlessHost();
        Assets.Register("note", () => new Note("x"));
        var held = Assets.Load<Note>("note");
        Scenes.Register("next", _ => []);
        Scenes.LoadNow("next");

        var unloading = Assets.UnloadUnused();
        Assert.True(game.StepUntil(() => unloading.IsDone));
        Assert.Same(held, Assets.Load<Note>("note"));

        World.DestroyNow(held);
        Assert.NotSame(held, Assets.Load<Note>("note"));
    }

    private sealed class Note(string text) : DataObject
    {
        public string Text => text;
    }

    private sealed class Waker : Behaviour
    {
        public bool IsAwake { get; private set; }

        protected internal override void Created() => IsAwake = true;
    }
}
