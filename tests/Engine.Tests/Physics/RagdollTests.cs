using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics;

public class RagdollTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    [InlineData(0.9f)]
    public void AFigureHitByACarFallsAndComesToRest(float side)
    {
        using var game = new Playground();
        var figure = AddFigure(game);
        var ragdoll = figure.Get<Ragdoll>()!;
        var hips = ragdoll.Limbs[0].Part;
        var knee = ragdoll.Limbs[^1];
        var car = game.AddBox(new(side, 0.75f, -6), new(1.8f, 1, 4.4f), prepare: body => body.IsKinematic = true);
        Simulation.StepBegins += () =>
        {
            if (car.Position.Z < 5)
                car.MoveTo(car.Position + new Vector3(0, 0, 0.3f), Quaternion.Identity);
        };
        game.Run(0.2f);
        Assert.Equal(new(0, 0.95f, 0), hips.Position);

        ragdoll.IsLimp = true;
        float gap = 0, straightest = 180, fastest = 0;
        Simulation.StepEnded += () =>
        {
            var joint = knee.HangsOn!.PointToWorld(new(0, -0.42f, 0));
            gap = MathF.Max(gap, Vector3.Distance(knee.Part.Position, joint));
            var bend = Quaternion.Conjugate(knee.HangsOn.Rotation) * knee.Part.Rotation;
            straightest = MathF.Min(straightest, Maths.WrapAngle(2 * MathF.Atan2(bend.X, bend.W) * 180 / MathF.PI));
            fastest = MathF.Max(fastest, hips.Body?.Velocity.Length() ?? 0);
        };
        Assert.True(game.Host.StepUntil(() => ragdoll.IsAsleep, limit: 12));
        Assert.InRange(fastest, 5, 30);
        Assert.InRange(gap, 0, 0.12f);
        Assert.InRange(straightest, -30, 5);
        Assert.All(ragdoll.Limbs, limb => Assert.InRange(limb.Part.Position.Y, -0.02f, 1));

        // Stiff again it lies as it fell; off and on, it stands as before.
        var lying = hips.Position;
        ragdoll.IsLimp = false;
        game.Run(0.2f);
        Assert.Equal(lying, hips.Position);
        Assert.Empty(hips.Object.GetAll<Body>());
        figure.Active = false;
        figure.Active = true;
        Assert.Equal(new(0, 0.95f, 0), hips.Position);
        Assert.True(figure.Get<CapsuleShape>()!.Enabled);
    }

    [Fact]
    public void ACopyFallsWithItsOwnLimbs()
    {
        using var game = new Playground();
        var figure = AddFigure(game);
        var copy = World.Copy(figure, new(5, 0, 0), Quaternion.Identity);
        copy.Get<Ragdoll>()!.IsLimp = true;
        game.Run(2);
        Assert.InRange(copy.Get<Ragdoll>()!.Limbs[0].Part.Position.Y, 0, 0.6f);
        Assert.Equal(new(0, 0.95f, 0), figure.Get<Ragdoll>()!.Limbs[0].Part.Position);
        World.DestroyNow(copy);
        game.Run(0.1f);
    }

    private static SceneObject AddFigure(Playground game)
    {
        var figure = game.Add("Person", Vector3.Zero);
        var limbs = new List<Limb>();
        Transform Part(string name, Transform? above, Vector3 place, float length, float radius, float mass, float bend = 0)
        {
            var part = game.Add(name, place, above ?? figure.Transform).Transform;
            limbs.Add(new(part, above, length, radius, mass, bend != 0, bend));
            return part;
        }

        var hips = Part("Hips", null, new(0, 0.95f, 0), 0.55f, 0.15f, 36);
        Part("Head", hips, new(0, 1.52f, 0), 0.26f, 0.1f, 5);
        foreach (int side in (int[])[-1, 1])
        {
            var arm = Part("Arm", hips, new(side * 0.22f, 1.42f, 0), -0.29f, 0.05f, 2.5f);
            Part("Forearm", arm, new(side * 0.22f, 1.13f, 0), -0.28f, 0.045f, 2, -130);
            var thigh = Part("Thigh", hips, new(side * 0.1f, 0.91f, 0), -0.42f, 0.075f, 9);
            Part("Shank", thigh, new(side * 0.1f, 0.49f, 0), -0.43f, 0.055f, 4.5f, 130);
        }

        figure.Add<CapsuleShape>(rod => (rod.Centre, rod.Length, rod.Radius) = (new(0, 0.9f, 0), 1.8f, 0.3f));
        figure.Add<Body>(body => body.IsKinematic = true);
        figure.Add<Ragdoll>(ragdoll => ragdoll.Limbs = limbs);
        return figure;
    }
}
