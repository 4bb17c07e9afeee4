using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.UI;

namespace VirovovIror.Levels;

/// <summary>A zone that opens a hint, on one side of the traffic or on both.</summary>
public class InfoPopupTrigger : LevelElement
{
    private bool wasTriggered;

    // Texts by key; an empty one leaves its line out.
    public string headerKey = "";
    public string infoMessageKey = "";

    public LayerSet triggerLayer = LayerSet.None;

    /// <summary>Once in a run.</summary>
    public bool triggerOnce = true;
    public bool autoHide = true;
    public bool showOnLeftHandTraffic = true;
    public bool showOnRightHandTraffic = true;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        wasTriggered = false;
    }

    protected override void Created()
    {
        base.Created();
        Object.Add<SettingsRecorder>().Remember(() => wasTriggered, was => wasTriggered = was);
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (triggerOnce && wasTriggered || !triggerLayer.Has(other.Object.Layer))
            return;

        wasTriggered = true;
        bool isShown = PropertyKeys.InvertCamera.Value ? showOnLeftHandTraffic : showOnRightHandTraffic;
        if (!isShown || Core.UI?.GetWindow<PopupHUD>(WindowKeys.InfoPopup) is not { } popup)
            return;

        popup.HideWithoutTransition();
        popup.ShowMessage(headerKey, infoMessageKey, autoHide);
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["header"] = headerKey;
        elementParameters["info"] = infoMessageKey;
        elementParameters["triggerOnce"] = triggerOnce;
        elementParameters["showOnLeftHandTraffic"] = showOnLeftHandTraffic;
        elementParameters["showOnRightHandTraffic"] = showOnRightHandTraffic;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        headerKey = elementParameters.Read("header", headerKey);
        infoMessageKey = elementParameters.Read("info", infoMessageKey);
        triggerOnce = elementParameters.Read("triggerOnce", triggerOnce);
        showOnLeftHandTraffic = elementParameters.Read("showOnLeftHandTraffic", showOnLeftHandTraffic);
        showOnRightHandTraffic = elementParameters.Read("showOnRightHandTraffic", showOnRightHandTraffic);
    }
}
