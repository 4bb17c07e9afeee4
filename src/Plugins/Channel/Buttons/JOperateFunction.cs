namespace Kerbline.Plugins.Channel;

/// <summary>Starts an event when the channel says so.</summary>
public sealed class JOperateFunction : Behaviour
{
    /// <summary>What happens. Null: nothing.</summary>
    public SceneObject? LBR;
    public SceneObject? RP;

    public void AcceptOperate(string type)
    {
        Log.Info($"接收到类型{type},请求显示");
        SceneObject? template;
        switch (type)
        {
            case JOperate.LBR:
                Log.Info("福袋雨事件处理");
                template = LBR;
                break;
            case JOperate.RP:
                Log.Info("随机道具事件处理");
                template = RP;
                break;
            default:
                return;
        }

        if (template != null)
            World.Copy(template, Transform).Active = true;
    }
}
