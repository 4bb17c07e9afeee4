using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using static PM.PlacementManagerPMGUI;

namespace PM;

/// <summary>Two menus of widgets over the game, to try how they move, slide and take touches. They stand far from all towns.</summary>
public sealed class WidgetGallery : Behaviour
{
    public const string Colours = "Colours", Cards = "Cards";

    private const int Layer = 31, Hidden = 30, Count = 11;
    private const float HalfHeight = 100, CardWidth = 60, CardHeight = 40;

    private static readonly Vector3 place = new(0, -6000, 0);

    /// <summary>What was tapped last.</summary>
    public string News { get; private set; } = "";

    public static WidgetGallery Open()
    {
        var root = new SceneObject(nameof(WidgetGallery));
        World.KeepAcrossLoads(root);
        root.Transform.Position = place;
        return root.Add<WidgetGallery>();
    }

    protected override void Created()
    {
        var eye = new SceneObject("Camera", Transform);
        eye.Transform.LocalPosition = new Vector3(0, 0, -50);
        var camera = eye.Add<Camera>(made =>
        {
            (made.Order, made.Clearing, made.Sees, made.Effects, made.Haze) = (50, Clearing.Depth, LayerSet.Of(Layer), PictureEffects.None, false);
            (made.Flat, made.HalfHeight, made.Far, made.CountsAsViewer) = (true, HalfHeight, 200, false);
        });
        var observer = Object.Add<DragObserverPMGUI>();
        (observer.Cam, observer.LayerMask) = (camera, LayerSet.Of(Layer));
        MakeMenu(Colours, ScreenEdgePosition.Left, isGrid: true);
        MakeMenu(Cards, ScreenEdgePosition.Bottom, isGrid: false);
        UtilPMGUI.MoveToLayer(Transform, Layer);
    }

    private void MakeMenu(string name, ScreenEdgePosition edge, bool isGrid)
    {
        var root = new SceneObject(name, Transform);
        var menu = new SceneObject("List", root.Transform);
        menu.Add<BoxShape>(box => box.IsVolume = true);
        menu.Add<ObserverColliderPMGUI>();
        var list = menu.Add<SlideListPMGUI>(made =>
        {
            made.VisibleArea = new Vector2(200, 100);
            (made.snapMode, made.elementMargin) = (isGrid ? SnapMode.CurrentPage : SnapMode.ListBounds, 8);
        });
        menu.Add<SlideListElementHiderPMGUI>(hider =>
            (hider.visibleLayer, hider.invisibleLayer, hider.hideOutsideAreaOnly) = (Layer, Hidden, true));
        var things = new SceneObject("Things", root.Transform);
        var materials = new List<Material>();
        for (int i = 0; i < Count; i++)
            materials.Add(MakeCard(things.Transform, $"{name} {i:00}", Color.Lerp(Color.Hex(0x3DC7D6), Color.Hex(0xFFB422), i / (Count - 1f))));

        menu.Add<ListClippingPMGUI>(clipping => (clipping.list, clipping.elementMaterials) = (list, materials));
        ListManagerPMGUI filler = isGrid ? things.Add<GridListManagerPMGUI>(made => made.cellSize = new Vector2(CardWidth, CardHeight)) : things.Add<ListManagerPMGUI>();
        filler.list = list;
        var movement = root.Add<GameObjectAnimationPMGUI>(made =>
        {
            var move = made.animationData[(int)AnimationType.Move];
            (move.isUsed, move.positionFromType, move.positionFromEdge) = (true, PositionType.ScreenEdgeOutside, edge);
            move.edgeMarginFrom = new Vector2(180, 120);
            move.ease = EasePMGUI.EaseOutBack;
        });
        root.Add<MenuWindowPMGUI>(window => window.gameObjectAnimation = movement);
    }

    private Material MakeCard(Transform parent, string name, Color color)
    {
        var card = new SceneObject(name, parent);
        var material = new Material(Shading.Flat) { Color = color, Order = Material.Blended };
        card.Add<Model>(model => (model.Mesh, model.Material) =
            (UtilPMGUI.PrepareMesh(CardWidth * 10, CardHeight * 10), material));
        card.Add<BoundsObjectPMGUI>();
        card.Add<BoxShape>(box => (box.Size, box.IsVolume) = (new Vector3(CardWidth, CardHeight, 0.1f), true));
        card.Add<ExtendedObserverColliderPMGUI>().TouchUp += _ => News = name;
        return material;
    }
}
