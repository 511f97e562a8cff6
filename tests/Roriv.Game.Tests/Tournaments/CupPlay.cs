namespace Roriv.Game.Tests.Tournaments;

internal static class CupPlay
{
    /// <summary>Fights a real battle from a cup's page, and comes back to it.</summary>
    public static Playtest FightInCup(this Playtest game, bool wins) =>
        game.Click("TournamentDetail/BattleButton").Decide(wins).LeaveResult();

    /// <summary>Ends the battle that is being searched for, and goes on to the last page of its result.</summary>
    public static Playtest Decide(this Playtest game, bool wins)
    {
        var battle = game.WaitForBattle().Server.Battles.Running.Last();
        battle.BotsPlay = false;
        game.WaitUntil(() => !battle.World.IsFrozen);

        var (referee, own) = (battle.World.Referee, battle.HeroOf(game.PlayerId).Team);
        var winner = wins ? own : (own + 1) % referee.Points.Length;
        referee.Points[winner] = 3;
        referee.End(winner);
        return game.SeeResult();
    }

    public static Playtest LeaveResult(this Playtest game) => game.Click("Exit").WaitForScene("MainMenu")
        .WaitForPage("TournamentDetail").WaitUntil(() => game.IsVisible("TournamentDetail/BattleButton"));

    public static int Hearts(this Playtest game) => game.FindAll("TournamentDetail/Heart").Count(heart => heart.IsVisible);

    /// <summary>What the player's row shows, be it pinned or in the list.</summary>
    public static string OwnScore(this Playtest game) => game.Find("TournamentDetail")
        .GetAllInChildren<Events.Tournaments.Detail.TournamentDetailRank>().Where(row => row.isMe)
        .SelectMany(row => row.Node.GetAllInChildren<Label>()).Last().Text;

    public static Playtest Unpack(this Playtest game, string card)
    {
        Rewards.RewardPlay.TapThrough(game.WaitForPage("BundleReward").Wait(1).Click($"{card}/Select").WaitForPage("Reward"));
        return game.WaitUntil(() => game.CanClick("BundleReward/Exit")).Click("BundleReward/Exit");
    }
}
