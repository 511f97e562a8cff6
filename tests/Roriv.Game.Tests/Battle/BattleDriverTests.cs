namespace Roriv.Game.Tests.Battle;

public sealed class BattleDriverTests
{
    [Theory]
    [InlineData(GameMode.Hunt)]
    [InlineData(GameMode.KillPoint)]
    public void A_battle_is_played_to_its_result(GameMode mode)
    {
        using var game = Playtest.InBattle(new(mode) { BotsPlay = true });
        var (battle, results) = (BattleManager.Instance, 0);
        battle.GetResultCompleteEvent += () => results++;

        game.WaitUntil(() => results > 0, seconds: 220).Wait(1);

        Assert.Equal(1, results);
        Assert.Equal(game.Match.Outcome!.Seats.Single(seat => !seat.Seat.IsBot).Place, battle.myGameResultData.place);
        Assert.False(battle.mapParent.ActiveSelf);
        Assert.Equal(6, battle.resultCharacters.Count);
        Assert.Contains(game.Analytics, line => line.StartsWith($"Battle:Mode{(int)mode}:EndTime"));
    }
}
