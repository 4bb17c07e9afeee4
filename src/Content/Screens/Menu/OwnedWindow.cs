using Kerbline.Content.Adverts;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Engine.Interface;
using PM;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Follows the player's rank and coins.</summary>
public sealed class OwnedWindow : TopHUD
{
    /// <summary>Holds all of it.</summary>
    public Area corner = null!;

    public RankShield shield = null!;
    public Label rankName = null!;

    /// <summary>Collected towards the next rank, of what it takes.</summary>
    public Label experience = null!;
    public ProgressBar bar = null!;

    /// <summary>Brings more coins.</summary>
    public PlateButton clip = null!;
    public Area clipPlace = null!;

    protected override void Initialize()
    {
        base.Initialize();
        PropertyKeys.RankDisplay.Property.ValueChanged += ShowRank;
        PropertyKeys.ExperienceNormalized.Property.ValueChanged += ShowExperience;
        Core.Store.CurrencyCountChanged += HandleCurrency;
        Core.UI.WindowFocused += Follow;
        Core.UI.WindowFocused += LetKeysIn;
        PropertyKeys.WhereIsButton.Property.ValueChanged += PlaceClip;
    }

    protected override void Destroyed()
    {
        if (Core.Data != null)
        {
            PropertyKeys.RankDisplay.Property.ValueChanged -= ShowRank;
            PropertyKeys.ExperienceNormalized.Property.ValueChanged -= ShowExperience;
            PropertyKeys.WhereIsButton.Property.ValueChanged -= PlaceClip;
        }

        Core.Store?.CurrencyCountChanged -= HandleCurrency;
        Core.UI?.WindowFocused -= Follow;
        Core.UI?.WindowFocused -= LetKeysIn;
        base.Destroyed();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ShowRank(PropertyKeys.RankDisplay.Value);
        clipPlace.Object.Active = NewMenuWindow.IsFirstMapUnlocked() && IOwnThings.Current is { AreWelcome: true };
        if (clipPlace.Object.Active)
            Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins); // there are clips from the third errand on, and this question tells all who offer them
    }

    /// <summary>To the edge of the page below it; what pops up over that, or covers the game for a while, changes nothing.</summary>
    private void Follow(IFocusable focused)
    {
        if (focused is not Window page || page is ActivityWindow || page.Transform.FindChild("Popup") != null)
            return;

        var edge = new Vector2(Placing.IsPlain(page.Transform) ? 0.5f : 1, 1);
        corner.LowerAnchor = corner.UpperAnchor = corner.Pivot = edge;
        corner.Position = Vector2.Zero;
    }

    private void ShowRank(long rank)
    {
        shield.Rank = (int)rank;
        rankName.SetText("menuRank", $"{rank}");
        ShowExperience(PropertyKeys.ExperienceNormalized.Value);
    }

    private void ShowExperience(float share)
    {
        bar.Share = share;
        if (Core.GetModule<ExperienceModule>()?.GetExperienceForNextLevel(PropertyKeys.RankDisplay.Value) is { } needed)
            experience.SetTextDirectly($"{share * needed:0} / {needed:0}");
    }

    /// <summary>Only from the main menu and a result: elsewhere the last card of a row leads round to the first, not up here.</summary>
    private void LetKeysIn(IFocusable window) =>
        openStoreButton?.TakesFocus = (window as IWindow)?.Key is WindowKeys.MainMenu or WindowKeys.EndScreen;

    /// <summary>With a result its key belongs to the clip that doubles the coins.</summary>
    private void PlaceClip(string place)
    {
        bool isMenu = place == "menu";
        clipPlace.PlaceClip(isMenu);
        clip.Object.Get<ShortcutReader>()!.Enabled = clip.Object.GetInChildren<KeySign>(inactiveToo: true)!.Object.Active = isMenu;
    }

    private void HandleCurrency(string currency, long count) => ShowCoins();
}
