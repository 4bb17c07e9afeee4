namespace Kerbline.Plugins.Outside;

/// <summary>Something that providers know only by the name of its class: on a phone a part of the system.</summary>
public interface IForeignClass
{
    /// <summary>Null for methods without an answer. An unknown method is an error of the caller.</summary>
    object? Call(string method, params object?[] arguments);
}

/// <summary>What stands in for them. Nothing outside this list can be called.</summary>
public static class ForeignClasses
{
    private static readonly IReadOnlyDictionary<string, Func<IForeignClass>> all = new Dictionary<string, Func<IForeignClass>>
    {
        [PMFANBinding.LibraryClass] = () => new AdvertLibrary(),
        [ConsentPage.ClassName] = () => new ConsentPage(),
        [PushDesk.ClassName] = () => PushDesk.Current,
        [PhoneUtilities.ClassName] = () => new PhoneUtilities(),
        [CrossPromoAdsBinding.PlayerClass] = () => new PromotionPlayer(),
        [ChannelPhone.ClassName] = () => ChannelPhone.Current,
    }.AsReadOnly();

    /// <summary>Null: this program has no such part, and the caller goes on without it.</summary>
    public static IForeignClass? Make(string className) => all.GetValueOrDefault(className)?.Invoke();
}
