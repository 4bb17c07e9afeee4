using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics;

/// <summary>A run with level ground, and quick ways to put things on it.</summary>
internal sealed class Playground : IDisposable
{
    public const float Step = 0.02f;

    public Playground(bool ground = true)
    {
        if (ground)
            Add("Ground", new(0, -0.5f, 0)).Add<BoxShape>(box => box.Size = new(400, 1, 400));
    }

    public HeadlessHost Host { get; } = new();

    /// <summary>How many error lines a test wants.</summary>
    public int ExpectedErrors { get; set; }

    public SceneObject Add(string name, Vector3 place, Transform? parent = null)
    {
        var thing = new SceneObject(name, parent);
        thing.Transform.Position = place;
        return thing;
    }

    public Body AddBox(Vector3 place, Vector3 size, float mass = 10, Action<Body>? prepare = null)
    {
        var thing = Add("Box", place);
        thing.Add<BoxShape>(box => box.Size = size);
        return thing.Add<Body>(body =>
        {
            body.Mass = mass;
            prepare?.Invoke(body);
        });
    }

    /// <summary>Frames of exactly one physics step.</summary>
    public void Run(float seconds) => Host.Step((int)MathF.Round(seconds / Step), Step);

    public void Dispose()
    {
        var errors = Host.Errors;
        Host.Dispose();
        Assert.True(errors.Count == ExpectedErrors, string.Join('\n', errors.Select(error => error.Text)));
    }
}

/// <summary>Writes down what it hears.</summary>
internal sealed class Listener : Behaviour
{
    public List<string> Heard { get; } = [];

    public List<Vector3> Speeds { get; } = [];

    protected internal override void VolumeEntered(Collider own, Collider other) => Heard.Add($"{own.Name}+{other.Name}");

    protected internal override void VolumeLeft(Collider own, Collider other) => Heard.Add($"{own.Name}-{other.Name}");

    protected internal override void ContactBegan(in Contact contact)
    {
        Heard.Add($"{contact.Own.Name}!{contact.Other.Name}");
        Speeds.Add(contact.RelativeVelocity);
        foreach (var point in contact.Points)
            Assert.True(Vector3.Dot(point.Normal, contact.RelativeVelocity) < 0.01f);
    }

    protected internal override void ContactEnded(in Contact contact) => Heard.Add($"{contact.Own.Name}?{contact.Other.Name}");
}
