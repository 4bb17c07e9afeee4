namespace Kerbline.Engine.Drawing;

/// <summary>In which pictures a merged piece appears.</summary>
internal enum SceneryUse { Both, Picture, Shadow }
