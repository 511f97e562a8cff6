/*
 * Draws a participant's portrait and name, with an optional rank and MVP badge, and makes everyone
 * but the player himself clickable. Build lays this out from the data stored with the battle,
 * OnEnabled refreshes the player's own name, and a click leads to ShowBoxPopUp, which gathers the
 * actions that suit the relation between the two.
 */
using Roriv.Game.Rewards;
using Roriv.Game.Social.Actions;

namespace Roriv.Game.Logs;

/// <summary>One participant of a past battle. A click on another player opens the actions for him.</summary>
public sealed class PlayerBattleLog(PlayerInBattleModel player, Tone side, bool showsRank = false) : Component
{
    /// <summary>
    /// Decided once at construction. It sets the name's colour, the node's name, whether a click
    /// does anything and whether OnEnabled replaces the name.
    /// </summary>
    private readonly bool isMe = BaseBattleLogFrame.IsMe(player);
    private readonly Label playerName = Kit.Title(player.PlayerMetaData.Name, 24).Verbatim();

    protected override Node Build()
    {
        NameGradient.instance.Add(playerName, player.PlayerMetaData.GetBattlePassSubscriptionType());
        var portrait = Kit.Frame(side, new Image(RewardLook.OfHero(player.HeroId).Picture), 104).Holding(
            showsRank ? new RankColor(56) { Rank = player.Place }.Pin(Anchor.TopLeft, -26, -8).Mirrored() : null,
            player.MVP ? MvpBadge().Pin(Anchor.Bottom, 0, -8) : null);
        var row = Column(gap: 6, portrait, playerName.Tinted(isMe ? Palette.Turquoise.Light : Palette.Cream).Sized(190, 34))
            .Sized(204, 172).Named(isMe ? "Me" : $"Participant {player.PlayerId}");
        return isMe ? row : Kit.Pressable(row, ShowBoxPopUp).Node;
    }

    /// <summary>
    /// The battle keeps the name of its day, so the own name is read again from the profile at each
    /// enabling. Others keep the stored one.
    /// </summary>
    protected override void OnEnabled()
    {
        if (isMe)
            playerName.Text = Data.Instance.SPlayerProfile.player.name;
    }

    private static Node MvpBadge() => Row(gap: 0, Kit.Title(Strings.Entry("FinishPanel", "Mvp"), 20)).Padded(14, 0).Tall(32)
        .With(new Box(Palette.Saffron.Face, Box.Round) { Edge = Palette.Night, EdgeWidth = 3 }).Named("MVP");

    private void ShowBoxPopUp()
    {
        var user = new UserData { playerId = player.PlayerId, name = player.PlayerMetaData.Name };
        var report = PlayerActions.NameReport(user);
        // The report starts as one about the name, and cheating is added as a further choice.
        report.reportTypes.Add(new() { reportType = ReportType.Cheat });

        var standing = PlayerActions.StandingWith(user.playerId, ownRequestFirst: true);
        // Message is offered to friends only. A friend gets Profile, Message, Friend and Report;
        // anyone else gets Profile, his standing and Report.
        BoxPopUpItemTypes[] friendship =
            standing == BoxPopUpItemTypes.Friend ? [BoxPopUpItemTypes.Message, standing] : [standing];
        var actions = PlayerActions.Of([BoxPopUpItemTypes.Profile, .. friendship, BoxPopUpItemTypes.Report]);
        BoxPopUpManager.Instance.ShowBoxPopUp(user, Node, actions, report);
    }
}
