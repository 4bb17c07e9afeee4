using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Writes the value of the slider around it into the text beside it.</summary>
public class SliderText : Behaviour
{
    private Slider? mySlider;
    private TextWidget? myText;

    protected override void Created()
    {
        (mySlider, myText) = (Object.GetInParents<Slider>(inactiveToo: true), Object.Get<TextWidget>());
        if (mySlider == null || myText == null)
            return;

        mySlider.ValueChanged += Write;
        Write(mySlider.value);
    }

    protected override void Destroyed() => mySlider?.ValueChanged -= Write;

    private void Write(float value) => myText!.Text = value.ToString();
}
