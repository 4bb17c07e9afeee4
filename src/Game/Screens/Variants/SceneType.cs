/// <summary>Kinds of scenes with looks of their own.</summary>
public enum SceneType
{
    menu = 0,
    game = 1,
    common = 2,
}
