namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void DressUp() => random.Do(
        (3, () => ClickThrough("ThemeButton", random.OneOf("Price", "Price", "Select"), "Confirm")),
        (2, ClaimThemeReward));

    private void ChangeDeck()
    {
        var type = random.OneOf("Emoji", "Spray");
        ClickThrough("EmojiButton", $"{type}Slot ", $"{type} ", "Confirm");
    }

    /// <summary>No random player would ever do the hidden actions, so the theme is told that he has.</summary>
    private void ClaimThemeReward()
    {
        if (game.TopPage == "UIManager")
            Stage.Find<Game.Cosmetics.Themes.LobbyTheme>()?.CheckReward();
        ClickThrough("Claim");
    }
}
