namespace Velmorin.UI.DefinedWindows;

/// <summary>Covers the screen while scenes and levels load.</summary>
public class LoadingWindow : ModalWindow, ILoadingWindow
{
    [Copied(false)] public float LoadingProgress { get; set; }
}
