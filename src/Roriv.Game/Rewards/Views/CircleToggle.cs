namespace Roriv.Game.Rewards.Views;

/// <summary>A round well that is empty until a tick or a cross springs up in it.</summary>
public sealed class CircleToggle : Component
{
    private readonly Image content = Kit.Image(null, 56);

    public void SetToggleTrue(bool isTrue)
    {
        content.Picture = Kit.IconPicture(isTrue ? "check" : "close");
        content.Scaled(0).ScaleTo(1, 0.4f).Eased(Ease.InOutElastic);
    }

    protected override Node Build() => Kit.Well(Box.Round).Sized(84).Holding(content);
}
