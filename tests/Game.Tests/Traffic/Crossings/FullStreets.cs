using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Crossings;

/// <summary>Cars without end come from all sides: nobody may wait for ever.</summary>
public class FullStreets
{
    private const float Speed = 8, Gap = 7, AskBefore = 24, Junction = -20, FrameTime = 0.1f;

    [Theory]
    [InlineData(true, 1, false)]
    [InlineData(true, 2, false)]
    [InlineData(false, 1, false)]
    [InlineData(false, 2, false)]
    [InlineData(false, 1, true)]
    public void KeepMoving(bool lit, int lanes, bool straightOnly)
    {
        using var model = new ModelCrossing(lit, lanes);
        var streets = new List<List<ModelCar>>();
        for (int side = 0; side < 4; side++)
        {
            for (int number = 0; number < lanes; number++)
            {
                var street = new List<ModelCar>();
                for (int i = 0; i < 5; i++)
                    street.Add(Send(model, ModelCar.Make(), side, number, 30 + i * 12, straightOnly));
                streets.Add(street);
            }
        }

        float longest = 0;
        for (float time = 0; time < 400; time += FrameTime)
        {
            for (int i = 0; i < streets.Count; i++)
                Move(model, streets[i], i / lanes, i % lanes, straightOnly, ref longest);
            model.Step(FrameTime);
        }

        Assert.True(longest < 80, $"somebody waited for {longest} s");
        Assert.Empty(model.Errors);
    }

    private static ModelCar Send(ModelCrossing model, ModelCar car, int side, int number, float way, bool straightOnly)
    {
        int lanes = model.Crossing.IncommingGroups((CrossroadSide)side).Count;
        Direction[] turns = straightOnly ? [Direction.Straight]
            : lanes == 1 ? [Direction.Left, Direction.Straight, Direction.Right]
            : number == 0 ? [Direction.Right, Direction.Straight] : [Direction.Left, Direction.Straight];
        car.Enter(model.In((CrossroadSide)side, number), way, model.Out((CrossroadSide)side, Chance.Game.Pick<Direction>(turns), number));
        return car;
    }

    /// <summary>One frame of a lane.</summary>
    private static void Move(ModelCrossing model, List<ModelCar> street, int side, int number, bool straightOnly, ref float longest)
    {
        for (int i = 0; i < street.Count; i++)
        {
            var car = street[i];
            float end = Math.Max(car.MayGo ? float.MinValue : 0, i > 0 ? street[i - 1].Way + Gap : float.MinValue);
            car.Way = Math.Max(Math.Min(car.Way, end), car.Way - Speed * FrameTime);
            if (!car.MayGo)
                car.Place();
            if (car.Way <= AskBefore && !car.HasAsked)
                car.Ask(model.Crossing);
            else if (car.HasAsked && !car.MayGo)
                longest = Math.Max(longest, car.Waited += FrameTime);
        }

        var first = street[0];
        if (first.Way > Junction)
            return;

        model.Crossing.RemoveCarFromCrossRoad(first);
        street.RemoveAt(0);
        street.Add(Send(model, first, side, number, Math.Max(60, street[^1].Way + 12), straightOnly));
    }
}
