namespace Roriv.Game.Progression.Profile.Naming;

/// <summary>Asks whether to go on to the rename tab, and tells what a new name costs.</summary>
public sealed class ChangeNamePopUp : QuestionPopUp
{
    public const string PageName = "ChangeName";

    protected override string ConfirmSound => "SFX_Back_Menu";

    /// <summary>The gems that the next rename costs, or "Free".</summary>
    internal static Node Cost() => Kit.Pill(72,
        Kit.Caption(Strings.Entry("PlayerProfile", "RenameCost"), 30),
        Data.Instance.SPlayerProfile.player.profile.renameCost is not 0 and var gems
            ? Amount.Of(CurrencyType.Gem, gems)
            : Kit.Title(Strings.Entry("UI", "Free"), 34).Tinted(Palette.Pistachio.Light)).Named("Cost");

    protected override Node BuildView() => Question("PlayerProfile", "Rename", Column(gap: 20, Kit.Emblem("pencil"), Cost()));
}
