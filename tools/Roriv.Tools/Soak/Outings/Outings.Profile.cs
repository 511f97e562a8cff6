namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void ShowOff() => random.Do(
        (3, ClaimMedal),
        (2, () => Follow("ProfileButton", "MedalSlot ", "Choice ")),
        (1, () => Follow("ProfileButton", "ChangeAvatar", "Avatar ")),
        (1, () => Follow("ProfileButton", "ChangeBanner", "Banner ")),
        (1, () => ClickThrough("ProfileButton", "ChangeHero", "Hero ", "Select")),
        (1, Rename));

    private void ClaimMedal()
    {
        var due = Data.Instance.SPlayerProfile.player.PlayerAchievements.achievements.Find(own => own.unclaimedLevels.Count > 0);
        ClickThrough("ProfileButton", $"Medal {due?.id}");
        game.Wait(random.OneOf(0, 5));
        ClickThrough("Continue");
    }

    private void Rename()
    {
        var name = random.OneOf("Rostam", "Sohrab", "Gordafarid");
        Follow("ProfileButton", "Rename", "Confirm");
        for (var entry = 0; entry < 2 && game.Wait(0.7f).CanClick("NewName"); entry++)
        {
            player.Type(name);
            player.Press(Key.Enter);
        }
    }
}
