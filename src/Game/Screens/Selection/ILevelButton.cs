namespace VirovovIror.UI;

/// <summary>Stands for a mission and can start it.</summary>
public interface ILevelButton
{
    void LoadLevel();
}
