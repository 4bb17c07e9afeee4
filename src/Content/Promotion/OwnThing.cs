using Kerbline.Engine.Drawing;
using NewGarage;
using TarvoStore;
using Velmorin.Items;
using VirovovIror.Missions;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Promotion;

/// <summary>A pack or a vehicle of this game that can be shown to the player, and the way to it.</summary>
internal sealed record OwnThing
{
    private OwnThing(MissionPack pack) => (Pack, Item) = (pack, pack.PackNameKey);

    private OwnThing(VehicleInfo vehicle) => (Vehicle, Item) = (vehicle, vehicle.vehicleStoreItemKey);

    /// <summary>One of the two is there.</summary>
    public MissionPack? Pack { get; }

    public VehicleInfo? Vehicle { get; }

    /// <summary>In the store.</summary>
    public string Item { get; }

    public bool IsOwned => Core.Store.IsItemPurchased(Item);

    /// <summary>Text keys of its name and of the line below it.</summary>
    public string Name => Core.Store.GetStoreItem(Item)!.ItemNameLocaleKey;

    public string Line => Core.Store.GetStoreItem(Item)!.ItemDescriptionLocaleKey;

    /// <summary>As large as a screen, else one of its town, else that of its card; null: there is none of it.</summary>
    public Picture? WidePicture => Pack is not { PackName: var name, Missions: var missions } ? null
        : new[] { name + "Wide", missions?.FirstOrDefault()?.sceneryName + "_FreeRoam", name }
            .Select(static file => Assets.Load<Picture>("Pictures/Packs/" + file)).FirstOrDefault(static picture => picture != null);

    /// <summary>The menus are there, perhaps below something else, and so is the way to it.</summary>
    public static bool CanBeOpened => Core.UI.GetWindow<NewMenuWindow>() != null && NewMenuWindow.IsFirstMapUnlocked();

    /// <summary>All that can be played, packs first.</summary>
    public static IReadOnlyList<OwnThing> All
    {
        get
        {
            var packs = MissionPacksConfigNode.Current;
            return
            [
                .. from pack in packs.MissionPacks
                   where pack.IsAvailableLesson && Core.Store.IsItemDefined(pack.PackNameKey)
                   select new OwnThing(pack),
                .. from vehicle in ItemsGroup<VehicleInfo>.GetAllItems()
                   where packs.HasMissionsFor(vehicle.vehicleType) && Core.Store.IsItemDefined(vehicle.vehicleStoreItemKey)
                   select new OwnThing(vehicle)
            ];
        }
    }

    /// <summary>Null: there is none of that name in the store, or nobody can play it yet.</summary>
    public static OwnThing? Find(string item) => All.FirstOrDefault(thing => thing.Item == item);

    /// <summary>The vehicle stands in the garage, the pack in the middle of the selection.</summary>
    public void Open() => OpenInMenu(GoThere);

    /// <summary>As soon as nothing covers the game any more.</summary>
    public static void OpenInMenu(Action<NewMenuWindow> page)
    {
        FrameTasks.Run(Wait());

        IEnumerator<Wait> Wait()
        {
            const float patience = 5; // seconds
            double end = Clock.RealNow + patience;
            do
                yield return Engine.Wait.EndOfFrame;
            while (Core.Activity.IsEntered && Clock.RealNow < end);

            if (CanBeOpened)
                page(Core.UI.GetWindow<NewMenuWindow>()!);
        }
    }

    private void GoThere(NewMenuWindow menu)
    {
        if (Vehicle != null)
        {
            GarageManager.Instance?.FindGarageWithCar(Vehicle.id, setList: true);
            menu.OpenGarage();
            return;
        }

        var selection = Core.UI.GetWindow<MissionPackSelectWindow>();
        selection?.Wanted = Pack;
        selection?.HideWithoutTransition(); // he may just be choosing there, and it is filled when it opens
        menu.OpenNormalMode();
    }
}
