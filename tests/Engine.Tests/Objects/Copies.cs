using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

public class Copies
{
    [Fact]
    public void ReferencesInsideTheTreePointIntoTheCopy()
    {
        using var game = new HeadlessHost();
        var outside = new SceneObject("Outside");
        var truck = new SceneObject("Truck") { Tag = "Player", Layer = 15, Active = false };
        var wheel = new SceneObject("Wheel", truck.Transform);
        wheel.Transform.LocalPosition = new(1, 0, 2);
        var part = truck.Add<Part>();
        part.Near = wheel.Transform;
        part.Far = outside;
        part.Numbers.Add(7);
        part.Parts = [part];
        part.Notes = new Notes { Text = "new", Place = wheel };
        part.Hidden = 5;
        part.Changed += () => { };

        var copy = World.Copy(part, new Vector3(10, 0, 0), Quaternion.Identity);
        part.Numbers.Add(8);
        Assert.False(copy.Object.Active);
        Assert.Equal(("Truck", "Player", 15), (copy.Name, copy.Object.Tag, copy.Object.Layer));
        Assert.Equal(new Vector3(11, 0, 2), copy.Near!.Position);
        Assert.Same(copy.Object.Transform.Child(0), copy.Near);
        Assert.Same(outside, copy.Far);
        Assert.Same(copy, copy.Parts[0]);
        Assert.Equal([7], copy.Numbers);
        Assert.NotSame(part.Notes, copy.Notes);
        Assert.Same(copy.Near.Object, copy.Notes!.Place);
        Assert.Equal(0, copy.Hidden);
        Assert.False(copy.IsHeard);
    }

    private sealed class Part : Behaviour
    {
        private int hidden;

        public event Action? Changed;

        public Transform? Near { get; set; }

        public SceneObject? Far { get; set; }

        public List<int> Numbers { get; } = [];

        public Part[] Parts { get; set; } = [];

        public Notes? Notes { get; set; }

        public int Hidden { get => hidden; set => hidden = value; }

        public bool IsHeard => Changed != null;
    }

    private sealed class Notes
    {
        public string Text { get; init; } = "";

        public SceneObject? Place { get; init; }
    }
}
