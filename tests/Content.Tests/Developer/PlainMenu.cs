using Kerbline.Content.Screens.Developer;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using NewGarage;
using TarvoStore;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Developer;

public sealed class PlainMenu
{
    [Fact]
    public void LeadsToAGarageAndBack()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.Store.UnlockStoreItem(StoreKeys.EasyMode);
        foreach (string screen in (string[])["PlayGarage", "PlainMenu"])
            Core.UI.LoadAndRegisterWindow("Screens/" + screen);

        Core.UI.ShowWindow("PlainMenu");
        game.WaitForWindow("PlainMenu");
        Core.UI.GetWindow<PlainMenuWindow>()!.OpenEasyMode();
        game.WaitForWindow("PlayGarage");
        var garage = Core.UI.GetWindow<PlainGarageWindow>()!;
        Assert.True(GarageManager.Instance!.garageCamera.Active);
        garage.list.Elements[2].Object.Get<Button>()!.Press();
        Assert.Equal("Marnik_Estate", GameplaySettings.VehicleId.Value);
        Assert.Equal("Marnik_Estate", GarageManager.Instance.CurrentCarID);

        game.Input.Tap(Keys.Escape);
        game.WaitForWindow("PlainMenu");
        Assert.False(GarageManager.Instance.garageCamera.Active);
        Assert.Empty(game.Errors);
    }
}
