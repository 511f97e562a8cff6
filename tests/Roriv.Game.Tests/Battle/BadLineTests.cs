using Roriv.Game.Battle;
using Roriv.Server.Battles.Referees;
using Roriv.Server.Battles.Simulation;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle;

/// <summary>What must hold over a slow and lossy line, and after the line or the window was away for a while.</summary>
public sealed class BadLineTests
{
    public static TheoryData<float, int> Lines => new() { { 0.008f, 0 }, { 0.06f, 1 }, { 0.15f, 0 }, { 0.15f, 1 } };

    [Theory]
    [MemberData(nameof(Lines))]
    public void A_teammate_is_revived_by_one_tap_unless_his_helper_thinks_better_of_it(float delay, int team)
    {
        using var game = With(team: team);
        Strain(game, delay);
        var (mate, place) = (game.Teammate, game.ServerHero.Centre);

        for (var round = 0; round < 4; round++)
            BeginToRevive().WaitUntil(() => mate.IsAlive, seconds: 3.5f);

        BeginToRevive().WaitUntil(() => game.IsVisible("CancelRevive")).Press(Key.E);
        AssertLost();
        BeginToRevive().WaitUntil(() => game.IsVisible("CancelRevive")).Hold(Key.D, 0.15f);
        AssertLost();

        Playtest BeginToRevive()
        {
            game.WaitUntil(() => mate.IsAlive, 20).Place(game.ServerHero, place.X, place.Y).Place(mate, place.X, place.Y + 1);
            return game.KnockOut(mate, game.Opponent).WaitUntil(() => game.IsVisible("Revive")).Press(Key.E);
        }

        void AssertLost() =>
            Assert.Equal(PlayerStatusType.Dead, game.WaitUntil(() => mate.State != PlayerStatusType.Capsule, 9).Teammate.State);
    }

    private static void Strain(Playtest game, float delay) =>
        (game.Wires.Delay, game.Wires.Jitter, game.Wires.DatagramLoss) = (delay, delay / 4, 0.03f);
}
