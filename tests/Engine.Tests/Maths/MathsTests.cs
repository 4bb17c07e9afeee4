namespace Kerbline.Engine.Tests;

public class MathsTests
{
    [Fact]
    public void AnglesTurnTheWayTheAxesSay()
    {
        AssertNear(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(new Vector3(0, 90, 0))));
        AssertNear(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(new Vector3(90, 0, 0))));
        AssertNear(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, Maths.FromAngles(new Vector3(0, 0, 90))));
        Assert.Equal(90, Maths.SignedAngle(Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY), 3);
        Assert.Equal(-90, Maths.SignedAngle(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), 3);
    }

    [Fact]
    public void AnglesComeBackAsTheSameRotation()
    {
        var chance = new Chance(5);
        for (int i = 0; i < 500; i++)
        {
            float pitch = i % 5 == 0 ? 90 : chance.Range(0f, 360f);
            var rotation = Maths.FromAngles(new Vector3(pitch, chance.Range(0f, 360f), chance.Range(0f, 360f)));
            var angles = Maths.ToAngles(rotation);
            Assert.InRange(Math.Min(angles.X, Math.Min(angles.Y, angles.Z)), 0, 359.99998f);
            Assert.Equal(1, Math.Abs(Quaternion.Dot(rotation, Maths.FromAngles(angles))), 4);
        }
    }

    [Fact]
    public void LookAlongPointsForwardAndKeepsTheHeadUp()
    {
        var chance = new Chance(6);
        for (int i = 0; i < 200; i++)
        {
            var forward = chance.Direction();
            var rotation = Maths.LookAlong(forward * 7);
            AssertNear(forward, Vector3.Transform(Vector3.UnitZ, rotation));
            Assert.True(Vector3.Transform(Vector3.UnitY, rotation).Y >= 0);
            Assert.Equal(0, Vector3.Transform(Vector3.UnitX, rotation).Y, 4);
        }

        foreach (var steep in new[] { Vector3.UnitY, -Vector3.UnitY })
            AssertNear(steep, Vector3.Transform(Vector3.UnitZ, Maths.LookAlong(steep)));
        AssertNear(-Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, Maths.LookAlong(-Vector3.UnitZ)));
        Assert.Equal(Quaternion.Identity, Maths.LookAlong(Vector3.Zero));
    }

    [Theory]
    [InlineData(1 / 10f)]
    [InlineData(1 / 60f)]
    public void FollowArrivesWithoutPassing(float delta)
    {
        float value = 0, speed = 0;
        float onTheWay = 0;
        for (float time = 0; time < 3; time += delta)
        {
            float next = Maths.Follow(value, 10, ref speed, 0.3f, delta);
            Assert.InRange(next, value, 10);
            value = next;
            if (time < 0.3f)
                onTheWay = value;
        }

        Assert.InRange(onTheWay, 5, 8);
        Assert.Equal(10, value, 3);
        Assert.Equal(3, Maths.Follow(value, 3, ref speed, 0, delta));
        Assert.Equal(0, speed);
    }

    [Fact]
    public void FollowAngleTakesTheShorterWay()
    {
        float speed = 0;
        Assert.InRange(Maths.FollowAngle(350, 10, ref speed, 0.2f, 0.02f), 350, 370);
        Assert.Equal(180, Maths.WrapAngle(-180));
        Assert.Equal(-179, Maths.WrapAngle(541));
    }

    [Fact]
    public void EasesBeginAtZeroAndEndAtOne()
    {
        foreach (var easing in Enum.GetValues<Easing>())
        {
            Assert.Equal(0, Maths.Ease(-1, easing));
            Assert.Equal(1, Maths.Ease(2, easing));
            for (float share = 0.001f; share < 1; share += 0.001f)
                Assert.InRange(Maths.Ease(share, easing) - Maths.Ease(share - 0.001f, easing), -0.03f, 0.03f);
        }
    }

    [Fact]
    public void ChanceRepeatsAndIsEven()
    {
        var first = new Chance(1);
        var second = new Chance(2);
        int early = first.Range(0, 1000);
        second.Seed = 1;
        Assert.Equal(early, second.Range(0, 1000));

        int[] counts = new int[7];
        var sum = Vector3.Zero;
        for (int i = 0; i < 70_000; i++)
        {
            counts[first.Range(-3, 4) + 3]++;
            sum += first.Direction();
        }

        Assert.All(counts, count => Assert.InRange(count, 9_500, 10_500));
        Assert.InRange(sum.Length() / 70_000, 0, 0.02f);
        Assert.Equal(4, first.Range(4, 4));
        Assert.False(first.Happens(0));
        Assert.True(first.Happens(1));
    }

    [Fact]
    public void BoxesFollowATransformation()
    {
        var box = Bounds.FromCorners(Vector3.Zero, new Vector3(2, 4, 6));
        var turned = box.Transformed(Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(10, 0, 0));
        AssertNear(new Vector3(10, 0, -2), turned.Min);
        AssertNear(new Vector3(16, 4, 0), turned.Max);
        Assert.True(box.Contains(box.Max));
        Assert.True(box.Overlaps(new Bounds(new Vector3(3, 2, 3), new Vector3(2))));
        Assert.False(box.Overlaps(new Bounds(new Vector3(3.1f, 2, 3), new Vector3(2))));
        Assert.Equal(new Vector3(2, 4, 9), box.Including(new Vector3(1, 1, 9)).Max);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{expected} expected, {actual} found");
}
