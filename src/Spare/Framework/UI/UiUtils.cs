using System.Collections;

namespace Velmorin.UI.Utils;

public static class UiUtils
{
    /// <summary>The nearest one above the component's own object; null when there is none.</summary>
    public static T? GetComponentInParentExcludingSelf<T>(Component component) where T : class =>
        component.Transform.Parent?.Object.GetInParents<T>(inactiveToo: true);

    /// <summary>Does nothing for a place outside the list.</summary>
    public static void Swap(IList list, int indexA, int indexB)
    {
        if (indexA >= 0 && indexA < list.Count && indexB >= 0 && indexB < list.Count)
            (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
    }
}
