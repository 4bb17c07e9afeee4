namespace Kerbline.Engine.Drawing;

/// <summary>Texture units of the graphics card and what lies in them.</summary>
internal enum TextureSlot { Picture, Stack, Shadow, Lamps, Mirrored, More }
