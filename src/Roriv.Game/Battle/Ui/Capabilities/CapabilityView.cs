namespace Roriv.Game.Battle;

/// <summary>Shows one value that the server reports about a hero.</summary>
public abstract class CapabilityView : Component
{
    protected const float Size = 46;

    public abstract void SetValue(CapabilityValue capability);

    protected static Label Number() => Kit.Title("", 26).Pin(Anchor.BottomRight, -6, -8);

    protected static Node Token(params IEnumerable<IElement?> content) => HudKit.Socket(Size).Holding(content);
}

/// <summary>Lights up one of the player's sticks, and shows beside his health for how long.</summary>
public sealed class EffectOnJoyView(JoyType type) : CapabilityView
{
    private readonly ProgressableView meter = new(CapabilityHUDData.EmpoweredPicture, showsValue: true);

    public override void SetValue(CapabilityValue capability)
    {
        meter.SetValue(capability);
        if (type == JoyType.Fire)
            BattleManager.Instance.InGameUI.SetShootingJsEffect(capability.state);
        else if (type == JoyType.Rage)
            BattleManager.Instance.InGameUI.SetRageJsEffect(capability.state);
    }

    protected override Node Build() => Group(meter).Sized(Size);
}

/// <summary>A picture that fills with colour, with or without the number.</summary>
public sealed class ProgressableView(string picture, bool showsValue = false) : CapabilityView
{
    private readonly Image icon = Kit.Image(Picture.Load(picture), Size * 0.8f).Set(image => image.FillFrom = FillFrom.Bottom);
    private readonly Image ring = HudKit.Dial("button-ring", Size).Tinted(Palette.Saffron);
    private readonly Label number = Number();

    public override void SetValue(CapabilityValue capability)
    {
        icon.FillAmount = ring.FillAmount = HudKit.Share(capability.value, capability.maxValue);
        number.Text = showsValue ? capability.value.ToString() : "";
    }

    protected override Node Build() =>
        Token(ring, Kit.Image(icon.Picture, Size * 0.8f).Set(empty => empty.Node.Grey = 1), icon, number);
}

/// <summary>One stage of a <see cref="StepableView"/>.</summary>
public sealed record StepableContent(int step, string icon);

/// <summary>A picture for each stage, with or without the stage's number. An unknown stage shows as the last.</summary>
public sealed class StepableView(bool showsValue, params StepableContent[] steps) : CapabilityView
{
    private readonly Image icon = Kit.Image(null, Size * 0.8f);
    private readonly Label number = Number();

    public override void SetValue(CapabilityValue capability)
    {
        var stage = Array.Find(steps, content => content.step == capability.value) ?? steps[^1];
        (icon.Picture, number.Text) = (Picture.Load(stage.icon), showsValue ? stage.step.ToString() : "");
    }

    protected override Node Build() => Token(icon, number);
}

/// <summary>A picture with a count.</summary>
public sealed class ValuableView(string picture) : CapabilityView
{
    private readonly Label number = Number();

    public override void SetValue(CapabilityValue capability) => number.Text = capability.value.ToString();

    protected override Node Build() => Token(Kit.Image(Picture.Load(picture), Size * 0.8f), number);
}
