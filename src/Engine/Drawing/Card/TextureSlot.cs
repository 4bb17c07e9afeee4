namespace Kerbline.Engine.Drawing;

/// <summary>Texture units of the graphics card and what lies in them. The last is for making new ones.</summary>
internal enum TextureSlot { Picture, Stack, Shadow, Lamps, Mirrored, Letters, Shine, Soft, Depths, Work }
