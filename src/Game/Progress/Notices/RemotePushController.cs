using System.Globalization;
using TarvoStore;
using Velmorin;
using VirovovIror.Experience;

namespace VirovovIror.Notifications;

/// <summary>Gives what a message from outside promised to whoever starts the game from it.</summary>
public class RemotePushController : CoreModule
{
    protected override void Initialize() => Core.Plugins.PushNotification.LaunchAfterNotificationWithParams += Give;

    protected override void Deinitialize() => Core.Plugins?.PushNotification.LaunchAfterNotificationWithParams -= Give;

    private static void Give(IReadOnlyDictionary<string, string> gifts) => Prefs.SaveTogether(() =>
    {
        foreach (var (name, value) in gifts)
        {
            Log.InfoFormat("----{0}{1}", name, value);
            int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int amount);
            if (name is StoreKeys.Coins or StoreKeys.Rank)
                Core.Store.AddCurrency(name, Math.Max(amount, 0)); // a gift takes nothing
            else if (Core.Store.IsItemDefined(name))
                Core.Store.UnlockStoreItem(name);

            if (name == StoreKeys.Rank)
                Core.GetModule<ExperienceModule>()?.UpdateExpDisplayValues();
        }
    });
}
