namespace Kerbline.Engine.Drawing;

/// <summary>All that can be seen in this frame, read once for all cameras.</summary>
internal sealed class Sights
{
    private Sight[] all = new Sight[256];
    private int count;

    public void Refresh(IReadOnlyList<IDrawn> things)
    {
        if (all.Length < things.Count)
            all = new Sight[things.Count * 2];
        else if (count > things.Count)
            Array.Clear(all, things.Count, count - things.Count);

        count = things.Count;
        for (int i = 0; i < count; i++)
        {
            var thing = things[i];
            all[i] = new Sight(thing, thing.Bounds, thing.Layer, thing.CastsShadow, thing.IsStill);
        }
    }

    /// <summary>Puts all into the list that the camera sees.</summary>
    /// <param name="smallThings">Distance at which a thing of 1 m is left out.</param>
    public void Gather(DrawList list, in Shot shot, in Viewpoint view, float smallThings)
    {
        for (int i = 0; i < count; i++)
        {
            ref var sight = ref all[i];
            if (!IsIn(sight, shot, view) || list.ForShadow && (!sight.CastsShadow || sight.IsStill != list.IsStill))
                continue;

            if (shot.CountsAsViewer && list.Purpose == DrawPurpose.Camera)
                sight.IsSeen = true;

            float size = sight.Box.Size.Length();
            if (list.ForShadow && !list.CountsAsShadow(sight.Box.Centre, size / 2))
                continue;

            if (size > 0 && view.SeemingDistance(sight.Box.Centre) > smallThings * size || list.IsHidden(sight.Box))
                continue;

            try
            {
                sight.Thing.Draw(list);
            }
            catch (Exception exception)
            {
                Journal.Error(exception, sight.Thing as EngineObject);
            }
        }
    }

    /// <summary>The same without a picture, for runs that draw nothing.</summary>
    public void Look(in Shot shot)
    {
        for (int i = 0; i < count; i++)
            all[i].IsSeen |= shot.CountsAsViewer && IsIn(all[i], shot, shot.View);
    }

    /// <summary>Tells every drawable whether it was seen.</summary>
    public void Tell()
    {
        for (int i = 0; i < count; i++)
        {
            if (all[i].Thing is Drawable { IsWorking: true } drawable)
                drawable.TellSeen(all[i].IsSeen);
        }
    }

    private static bool IsIn(in Sight sight, in Shot shot, in Viewpoint view)
    {
        if (!shot.Sees.Has(sight.Layer) || !view.Sees(sight.Box))
            return false;

        float far = shot.FarOfLayers?[sight.Layer] ?? 0;
        return far <= 0 || Vector3.Distance(sight.Box.Centre, view.Eye) - sight.Box.Size.Length() / 2 < far;
    }

    private struct Sight(IDrawn thing, Bounds box, int layer, bool castsShadow, bool isStill)
    {
        public readonly IDrawn Thing = thing;
        public readonly Bounds Box = box;
        public readonly int Layer = layer;
        public readonly bool CastsShadow = castsShadow, IsStill = isStill;
        public bool IsSeen;
    }
}
