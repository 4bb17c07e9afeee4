using Kerbline.Engine.Drawing;
using Velmorin.Data;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Missions;

namespace Kerbline.Content.Showroom;

/// <summary>A mission as it stands before anybody drives: its scenery with all its things, seen from behind the start.</summary>
internal static class LevelStand
{
    /// <param name="level">"pack/mission".</param>
    public static IEnumerator<Wait> Show(string level)
    {
        string[] names = level.Split('/');
        var packs = ConfigTools.LoadConfig().GetDeserializedContainer<MissionPacksConfigNode>(MissionPacksConfigNode.configKey);
        var mission = packs.GetMissionPackByName(names[0])?.Missions?.FirstOrDefault(mission => mission.missionName == names[1])
            ?? throw new ArgumentException($"\"{level}\" is not configured.");

        yield return Scenes.Load(SceneNames.SceneryPrefix + mission.sceneryName, additive: false);
        var data = LevelDataManager.Instance.GetLevelData(names[1], names[0]) ?? throw new ArgumentException($"\"{level}\" is unreadable.");
        var start = data.Elements.First(element => LevelDataManager.IsVehiclePath(element.Key));
        data.Elements.Remove(start.Key); // it would want a driver
        LevelDataManager.Instance.LoadLevel(data);

        var place = start.Value[0].TransformValue;
        var eye = new SceneObject("Camera").Add<Camera>().Transform;
        eye.LocalAngles = place.Rotation + new Vector3(12, 0, 0);
        eye.LocalPosition = place.Position + new Vector3(0, 4.5f, 0) - 8 * eye.Forward;
    }
}
