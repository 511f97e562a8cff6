namespace Roriv.Game.Shop;

/// <summary>The last question before something is paid for.</summary>
public sealed class SureToBuyPopUp : QuestionPopUp
{
    /// <summary>Only its confirming runs an action.</summary>
    public override void Back() => BackWithSound();

    protected override Node BuildView() => Question("UI", "SureToBuy");
}

/// <summary>The gems do not suffice: offers the way to the shop.</summary>
public sealed class RequireGemPopUp : QuestionPopUp
{
    protected override Node BuildView() => Question("UI", "RequireGem", Kit.Icon("gem", 140));
}
