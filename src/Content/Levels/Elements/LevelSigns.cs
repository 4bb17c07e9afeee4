using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Scene;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;
using VirovovIror.Traffic.Signs;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// Road signs that only one mission has. They are put into the middle of a lane, looking its way; the post stands at the kerb.
/// </summary>
internal static class LevelSigns
{
    /// <summary>Metres from the middle of the lane, and the height of the pavement.</summary>
    private static readonly Vector3 kerb = new(2.8f, Kerb.Height, 0);

    private static readonly PerRun<Prop> speed = new(() => StreetThings.SpeedSign);
    private static readonly PerRun<Prop> stop = new(() => StreetThings.StopSign);
    private static readonly PerRun<Prop> noEntry = new(() => StreetThings.NoEntrySign);

    public static void Speed(SceneObject root)
    {
        var post = AddPost(root, speed.Value);
        root.Add<SpeedSign>(sign => sign.text = RoadSigns.AddNumber(post));
    }

    public static void Stop(SceneObject root)
    {
        root.Add<LevelElement>();
        AddPost(root, stop.Value);
        RoadSigns.Watch<SignStop>(root);
    }

    /// <summary>Looks the forbidden way.</summary>
    public static void NoEntry(SceneObject root)
    {
        root.Add<LevelElement>();
        AddPost(root, noEntry.Value);
        RoadSigns.Watch<NoEntrySign>(root);
    }

    private static Transform AddPost(SceneObject root, Prop model)
    {
        var post = new SceneObject("Post", root.Transform);
        (post.Transform.LocalPosition, post.Transform.LocalAngles) = (kerb, new Vector3(0, 180, 0));
        post.Add<Model>(shown => (shown.Mesh, shown.Material) = (model.Near, Plastic.Material));
        if (model.Solid is { } size)
            post.Add<BoxShape>(box => (box.Size, box.Centre) = (size, new Vector3(0, size.Y / 2, 0)));

        return post.Transform;
    }
}
