using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Channel;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.Effects;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Rank and coins at the upper right of all menus and of the results.</summary>
internal static class OwnedScreen
{
    public static void Build(SceneObject root) => root.Window<OwnedWindow>(WindowKeys.MiscHUD, WindowGroups.Common, (window, page) =>
    {
        window.hudLayer = HudLayer.OverStandard;
        const float width = 520; // beside it lie the clip of a result and the last tab of the garage
        window.corner = page.Held(1, 1);
        var owned = window.corner.Row(28, TextAlign.Right).At(Style.Right - width, 54, width, 60);
        (window.shield, window.rankName, window.experience, window.bar) = owned.Rank();

        // While the bar fills, light runs round it; a new rank swells for a moment.
        var light = window.bar.Area.Add<PlateWidget>("Light").Covering(new Margins(-5));
        (light.Style, light.TakesPointer) = (new PlateStyle(Color.Clear) { Radius = 10, Edge = Palette.Info, EdgeWidth = 3 }, false);
        light.Object.Add<ElementGroup>(group => group.Opacity = 0);
        window.gainExpParticles = light.Played(0.5f, new AlphaEffectorData
        {
            StartAlpha = 0,
            EndAlpha = 1,
            overrideAnimationCurve = true,
            animationCurve = ThereAndBack
        });
        window.gainExpParticles.data.behaviour = [new BehaviourData(), new BehaviourData { behaviour = BehaviourType.Loop }];
        window.newLvlParticles = window.shield.Played(0.6f, new ScaleEffectorData
        {
            UseUnifiedScale = true,
            UseRelativeScale = true,
            UnifiedFrom = 1,
            UnifiedTo = 1.8f,
            overrideAnimationCurve = true,
            animationCurve = ThereAndBack
        });
        var coins = owned.Coins();
        window.currencyCountAnim = coins.Object.Add<DisplayItemCount>();
        window.openStoreButton = PillButton.Over(coins.Transform.Parent!.Object.Get<Area>()!, "coinWaysTitle").Opens(WindowKeys.Shop);
        AddClip(window);
    });

    /// <summary>Gone while there is none, as once all of today are watched. Comes down from above with the main menu and with a result.</summary>
    private static void AddClip(OwnedWindow window)
    {
        var (clip, sum) = window.corner.ClipButton();
        var moving = clip.Transform.Parent!.Object.Get<Area>()!;
        (window.clip, window.clipPlace) = (clip, moving.Transform.Parent!.Object.Get<Area>()!);
        moving.Object.Add<ElementGroup>(group => group.Interactive = false);
        window.videoButton = moving.Played(0.25f, new SlideEffectorData { Direction = SlideDirection.Top, OffScreen = true });
        if (ChannelEdition.HasVideos)
        {
            clip.PaidByChannel(sum);
            return;
        }

        sum.Object.Add<DisplayVideoRewardValue>(shown => (shown.label, shown.videoKey, shown.sign) = (sum, AdvertPlaces.FreeCoins, "+"));
        clip.With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.FreeCoins)
            .Do(CommonCommands.WatchForCoins, AdvertPlaces.FreeCoins);
    }

    /// <summary>Both look as ever while nothing plays.</summary>
    private static Curve ThereAndBack => new(new(0, 0, 0, 4), new(0.5f, 1, 0, 0), new(1, 0, -4, 0));
}
