namespace VirovovIror.UI;

/// <summary>Tells when the player takes hold of it, so that a hint about it can go.</summary>
public interface IBeginDragAction
{
    event Action? BeginDragAction;
}
