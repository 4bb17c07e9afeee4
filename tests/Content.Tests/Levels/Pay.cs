using Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Vehicles;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Tests.Levels;

public sealed class Pay
{
    private const string lesson = "DrivingLicense/level01";

    [Fact]
    public void LessonIsDrivenInTheChosenColourAndPaysOnce()
    {
        using var run = new DrivenLevel(lesson);
        GarageConfigDataManager.Instance.Config.GetSerializableParameters("Torvan_T150").currentColorID = 3;
        run.Restart(1);
        Assert.Equal(Paints.All[3].Color, GameManager.Instance!.Vehicle!.Object.GetInChildren<VehicleFigure>()!.Paint);

        run.Drive();
        long paid = Core.Store.GetCurrencyCount();
        Assert.InRange(paid, run.Stars * 5, 30);

        run.Change(lesson);
        run.Drive();
        Assert.InRange(Core.Store.GetCurrencyCount(), paid, 30);
    }
}
