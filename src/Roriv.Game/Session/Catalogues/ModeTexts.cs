namespace Roriv.Game.Session.Catalogues;

/// <summary>What the menus call a mode, and how they describe it.</summary>
public static class ModeTexts
{
    public static Phrase NameOf(GameMode mode) => Strings.Entry("Mode", $"Mode_{(int)mode}");

    public static Phrase DescriptionOf(GameMode mode) =>
        Strings.Entry("SwitchableModeDescription", $"Mode_{(int)mode}").With("{count}", ModeRules.Of(GameMode.Hunt).RequirePoint);
}
