using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Lists and grids for any number of entries.</summary>
public static class Lists
{
    private const float elementsPerSecond = 12;

    /// <param name="parent">What the list lies in.</param>
    /// <param name="element">
    /// Name and builder of one element. The builder gets a sleeping root and gives it an <see cref="IScrollableElement"/> and a
    /// size.
    /// </param>
    /// <param name="mode">Along which way it scrolls.</param>
    /// <param name="gap">Between elements.</param>
    public static ScrollableList List(
        this Area parent, (string Name, Action<SceneObject> Build) element, ScrollMode mode = ScrollMode.Vertical, float gap = 8)
    {
        string path = $"Screens/{element.Name}";
        Assets.RegisterTemplate(path, element.Build);
        var list = parent.Add<ScrollableList>(element.Name);
        list.elementPrefab = Assets.Load<SceneObject>(path);
        (list.scrollMode, list.gap) = (mode, gap);
        list.snapingSpeed = list.scrollingSpeed = elementsPerSecond;
        list.Area.Clips = true;
        return list;
    }
}
