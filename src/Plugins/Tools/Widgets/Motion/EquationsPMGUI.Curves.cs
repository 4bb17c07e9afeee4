namespace PM;

// One by one, for whoever knows the curve beforehand.
public static partial class EquationsPMGUI
{
    public static float EaseNone(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.Linear);

    public static float EaseInQuad(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInQuad);

    public static float EaseOutQuad(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutQuad);

    public static float EaseInOutQuad(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutQuad);

    public static float EaseOutInQuad(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInQuad);

    public static float EaseInCubic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInCubic);

    public static float EaseOutCubic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutCubic);

    public static float EaseInOutCubic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutCubic);

    public static float EaseOutInCubic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInCubic);

    public static float EaseInQuart(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInQuart);

    public static float EaseOutQuart(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutQuart);

    public static float EaseInOutQuart(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutQuart);

    public static float EaseOutInQuart(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInQuart);

    public static float EaseInQuint(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInQuint);

    public static float EaseOutQuint(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutQuint);

    public static float EaseInOutQuint(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutQuint);

    public static float EaseOutInQuint(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInQuint);

    public static float EaseInSine(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInSine);

    public static float EaseOutSine(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutSine);

    public static float EaseInOutSine(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutSine);

    public static float EaseOutInSine(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInSine);

    public static float EaseInExpo(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInExpo);

    public static float EaseOutExpo(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutExpo);

    public static float EaseInOutExpo(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutExpo);

    public static float EaseOutInExpo(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInExpo);

    public static float EaseInCirc(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInCirc);

    public static float EaseOutCirc(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutCirc);

    public static float EaseInOutCirc(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutCirc);

    public static float EaseOutInCirc(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInCirc);

    public static float EaseInElastic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInElastic);

    public static float EaseOutElastic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutElastic);

    public static float EaseInOutElastic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutElastic);

    public static float EaseOutInElastic(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInElastic);

    public static float EaseInBack(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInBack);

    public static float EaseOutBack(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutBack);

    public static float EaseInOutBack(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutBack);

    public static float EaseOutInBack(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInBack);

    public static float EaseInBounce(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInBounce);

    public static float EaseOutBounce(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutBounce);

    public static float EaseInOutBounce(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseInOutBounce);

    public static float EaseOutInBounce(float t, float b, float c, float d) => ChangeFloat(t, b, c, d, EasePMGUI.EaseOutInBounce);
}
