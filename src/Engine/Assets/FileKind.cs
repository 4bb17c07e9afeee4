using System.Text;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Sound;

namespace Kerbline.Engine;

/// <summary>How packaged files become resources of one type.</summary>
/// <param name="Endings">Small, with their point. None: every file.</param>
/// <param name="Decode">Gets the resource's path and the content. Null or an exception when it is unreadable.</param>
/// <param name="OnWorker">The decoder may run beside the game.</param>
internal sealed record FileKind(Type Type, string[] Endings, Func<string, byte[], object?> Decode, bool OnWorker = false)
{
    public static IReadOnlyList<FileKind> All { get; } = Array.AsReadOnly<FileKind>(
    [
        new(typeof(Picture), [".png", ".jpg", ".jpeg", ".webp"], (_, content) => Picture.Decode(content)),
        new(typeof(SoundClip), [".ogg", ".mp3", ".wav", ".aif"], (path, content) => SoundFile.Decode(path, content, default), true),
        new(typeof(Font), [".ttf", ".otf"], Font.Decode),
        new(typeof(string), [], (_, content) => Text(content), true),
        new(typeof(byte[]), [], (_, content) => content, true)
    ]);

    public static FileKind? Of(Type wanted) => All.FirstOrDefault(kind => kind.Type == wanted);

    private static string Text(byte[] content) => new StreamReader(new MemoryStream(content), Encoding.UTF8).ReadToEnd();
}
