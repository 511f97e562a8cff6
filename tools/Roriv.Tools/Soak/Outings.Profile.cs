/*
 * Tries what the profile screen offers: claiming and showing medals, changing looks and renaming.
 * ShowOff draws one by weight.
 */
namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void ShowOff() => random.Do(
        (3, ClaimMedal),
        (2, () => ClickThrough("ProfileButton", "MedalSlot ", "Choice ")),
        (1, () => ClickThrough("ProfileButton", "ChangeAvatar", "Avatar ")),
        (1, () => ClickThrough("ProfileButton", "ChangeBanner", "Banner ")),
        (1, () => ClickThrough("ProfileButton", "ChangeHero", "Hero ", "Select")),
        (1, Rename));

    private void ClaimMedal()
    {
        // With no unclaimed level due is null and the name shrinks to "Medal ", which fits the
        // beginning of any medal's name.
        var due = Data.Instance.SPlayerProfile.player.PlayerAchievements.achievements.Find(own => own.unclaimedLevels.Count > 0);
        ClickThrough("ProfileButton", $"Medal {due?.id}");
        game.Wait(random.OneOf(0, 5));
        ClickThrough("Continue");
    }

    private void Rename()
    {
        var name = random.OneOf("Rostam", "Sohrab", "Gordafarid");
        ClickThrough("ProfileButton", "Rename", "Confirm");
        // The name is entered again only if the field can still be clicked after the first, and
        // twice at most.
        for (var entry = 0; entry < 2 && game.Wait(0.7f).CanClick("NewName"); entry++)
            game.Type(name).Press(Key.Enter);
    }
}
