using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>Gifts that fall over the screen. Whoever catches one with mouse or finger has its coins; when all are gone it ends.</summary>
public sealed class FallingGifts : Behaviour
{
    /// <summary>Seconds in which they begin to fall.</summary>
    private const float spread = 6;

    private readonly List<(Area Area, float Speed)> falling = [];

    public SceneObject piece = null!;
    public int count;

    /// <summary>Units a second.</summary>
    public float speed;

    /// <summary>Coins in each.</summary>
    public int least;
    public int most;

    protected override void Started()
    {
        var size = Object.Get<Area>()!.Rect.Size;
        for (int i = 0; i < count; i++)
        {
            var gift = World.Copy(piece, Transform);
            gift.Active = true;
            var area = gift.Get<Area>()!;
            area.LowerAnchor = area.UpperAnchor = new Vector2(0, 1);
            float own = speed * Chance.Game.Range(0.8f, 1.2f);
            area.Position = new Vector2(Chance.Game.Range(0.1f, 0.9f) * size.X, area.Size.Y + own * spread * i / count);
            gift.Get<FallingGift>()!.Caught += () => Catch(area);
            falling.Add((area, own));
        }
    }

    protected override void Frame()
    {
        var sheet = Object.GetInParents<Sheet>()!;
        OverlayLayers.MakeRoomForQuestions(sheet);
        if (!sheet.Enabled)
            return;

        float end = -Object.Get<Area>()!.Rect.Height;
        for (int i = falling.Count - 1; i >= 0; i--)
        {
            var (area, own) = falling[i];
            area.Position -= new Vector2(0, own * Clock.RealDelta);
            if (area.Position.Y < end - area.Size.Y)
                Remove(area);
        }

        // A drive is no time for gifts.
        if (falling.Count == 0 || VirovovIror.Gameplay.GameManager.Instance != null)
            World.Destroy(Object);
    }

    private void Catch(Area gift)
    {
        Core.Store.AddCurrency(Chance.Game.Range(least, most + 1));
        Core.Audio.Play("button_click");
        Remove(gift);
    }

    private void Remove(Area gift)
    {
        falling.RemoveAll(piece => piece.Area == gift);
        World.Destroy(gift.Object);
    }
}
