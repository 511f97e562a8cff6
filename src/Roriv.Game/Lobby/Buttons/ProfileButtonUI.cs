/*
 * Copies the player's name, avatar and clan into the card when SetPlayerName is called. That
 * happens by itself only when the clan tag changes; for other changes, and for the badge set by
 * SetNotification, a caller must ask.
 */
using Roriv.Game.Progression.Profile;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>The player's picture, name and clan. It opens the profile and counts the achievements that can be claimed.</summary>
public sealed class ProfileButtonUI : LobbyButton
{
    private readonly Image avatar = new();
    private readonly Label playerName = Kit.Title("", 32).Verbatim().AlignedTo(TextAlign.Start);
    private readonly Label clanName = Kit.Caption("", 22).Verbatim().AlignedTo(TextAlign.Start);

    private static Player Player => Stores.SPlayerProfile.player;

    public void SetPlayerName()
    {
        var card = Player.Card;
        playerName.Text = Player.name;
        avatar.Picture = Art.Avatar(card.GetAvatarId());
        clanName.Text = card.Clan?.Name ?? "";
        clanName.SetActive(clanName.Text != "");
    }

    /// <summary>
    /// The sum is of unclaimed levels, so two achievements with 3 and 2 of them show 5.
    /// </summary>
    public void SetNotification() =>
        badge.ShowCount(Player.PlayerAchievements.achievements.Sum(achievement => achievement.unclaimedLevels.Count));

    public void OnProfileButtonClick()
    {
        // No answers are named as needed, so only a ready party holds the player back.
        if (!MayOpen())
            return;
        Confirm();
        LoadProfile.Open(Player.id);
    }

    protected override void OnCreated() => this.Listen(Clans.ClanManager.TagChanged, SetPlayerName);

    protected override Node Build() => Kit.Pressable(
        Row(gap: 14,
                Group(avatar.Fill()).Sized(76).Clipped(18)
                    .Holding(new Box(Color.Clear, 18) { Edge = Palette.Night, EdgeWidth = 3 }.Fill()),
                Column(gap: 0, playerName.Sized(146, 44), clanName.Sized(146, 30)),
                badge.Pin(Anchor.TopRight, -12, -14))
            .Sized(264, 96).With(Plate(Palette.Edge)).Named("ProfileButton"),
        OnProfileButtonClick);
}
