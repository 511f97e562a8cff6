namespace Roriv.Game.Battle;

/// <summary>
/// Which indicator a hero gets for each capability that the server reports, and for the marks he puts on others.
/// </summary>
public static class CapabilityHUDData
{
    /// <summary>The places of the capabilities in a hero's status.</summary>
    public const int BoostedShot = 0, Empowered = 1, Traps = 2;

    internal const int Sayeh = 3, Kolak = 10, Dud = 18;
    internal const string EmpoweredPicture = "battle/items/boost-bullet";

    public static CapabilityView? Booster(int heroId, int index) => index switch
    {
        BoostedShot => new ProgressableView("battle/hud/mode-try"),
        Empowered when heroId == Sayeh => new EffectOnJoyView(JoyType.Fire),
        Empowered when heroId == Dud => new EffectOnJoyView(JoyType.Rage),
        Empowered => new ProgressableView(EmpoweredPicture, showsValue: true),
        Traps => new ValuableView("battle/fx/root"),
        _ => null,
    };

    public static CapabilityView? Target(int heroId) => heroId == Kolak
        ? new StepableView(
            showsValue: true, new(1, "battle/fx/slow-drip"), new(2, "battle/fx/slow-drip"), new(3, "battle/fx/slow"))
        : null;

    public static CapabilityView ExtraDamageCurse() =>
        new StepableView(showsValue: false, new StepableContent(0, "battle/fx/curse"));
}
