namespace Roriv.Game.Battle;

// Who gets which card. The first is the player's own; the team follows, then the enemies.
public sealed partial class MatchMake
{
    private const float SlideDistance = 700;

    private readonly List<MatchPlayer> playersSlot = [];

    /// <summary>A search that has not named its mode yet is laid out for teams.</summary>
    private int TeamSize => ModeRules.Of(activeMode is GameMode.Hunt ? GameMode.Hunt : GameMode.KillPoint).TeamSize;

    private void DealCards(Models.MatchMake record)
    {
        var seats = PlaceSeats();
        playersSlot.Clear();
        playersSlot.AddRange(seats.Select((seat, i) => seat.Add(new MatchPlayer(facesLeft: i >= TeamSize)
            .At(i < seats.Count / 2 ? -SlideDistance : SlideDistance, 0).Faded(0))));

        playersSlot[0].color = SideColors.Own;
        playersSlot[0].ShowAsOwn(OwnEntry());
        foreach (var (card, member) in playersSlot.Take(TeamSize).Skip(1).Zip(record.teammates))
        {
            card.color = SideColors.Teammate;
            card.SlideIn(member);
        }
    }

    private IEnumerable<(MatchPlayer Card, MatchMakePlayer Player, Tone Color)> CardsToReveal(Models.MatchMake match)
    {
        var teammates = match.teams.Where(team => team.teamid == Store.myTeamid).SelectMany(team => team.players)
            .Where(player => player.pid != Store.myPid && !match.teammates.Exists(member => member.playerId == player.playerId))
            .ToList();
        var enemies = match.teams.Where(team => team.teamid != Store.myTeamid).SelectMany(team => team.players);
        var firstFree = match.teammates.Count == 0 ? 1 : Math.Max(1, TeamSize - teammates.Count);
        return playersSlot.Skip(firstFree).Zip(
            teammates.Concat(enemies),
            (card, player) => (card, player, teammates.Contains(player) ? SideColors.Teammate : SideColors.Enemy));
    }

    private static MatchMakePlayer OwnEntry()
    {
        var player = Data.Instance.SPlayerProfile.player;
        var hero = player.heroes.Find(hero => hero.heroid == player.selectedHero) ?? new PlayerHero();
        return new MatchMakePlayer
        {
            playerMetaData = player.Card,
            heroId = player.selectedHero,
            skinId = hero.selectedSkin,
            heroLevel = hero.level,
            itemLevels = hero.Items.ToDictionary(item => item.Key, item => item.Value.Level),
        };
    }
}
