using static Roriv.Rules.Tests.Bytes;

namespace Roriv.Rules.Tests;

public class StatusFrameTests
{
    private static readonly byte[] Players = Of(
        12.5f, 0b10, U16(7), 4,
        1, 0b0110_0000, 900u, 70u, U16(4100), 20, 0b1001_0001, 0, 2, 255, 0b1011_1111, 0b1011_0011, 0b1010_1011, 2, 3, 0, 0, 0, 1,
        2, 0b0001_0001, 0u, 0u, 85, 0xFF, 1, 4,
        3, 2, 0u, 0u, 34,
        4, 7, 0u, 0u);

    private static readonly byte[] Rest = Of(
        1, 9, 1, 3, 1, 4, 1, 2,
        new byte[7], 1, 200, 128, 6, 0, 1, 202, 1, 0,
        2, 0, U16(765), U16(765), 200,
        2, 0, 0, U16(255), U16(510), U16(32768 + 655), U16(32768), U16(510), 1, 3,
        U16(44), 1, 20, 0b0100_0000, 5u, 0u, U16(2000), 20, 0, 85, 0, 1, 0);

    [Fact]
    public void Each_state_has_its_own_entry()
    {
        var bytes = Of(Players, 0, Rest);
        var frame = new Wire(bytes) { Mirror = Mirrored30 }.Transfer(new StatusFrame(GameMode.OutLast));
        var status = frame.status;
        var (alive, downed, pet) = (status.players[1], status.players[2], status.pets[20]);

        Assert.Equal((12.5f, true, 7, 44), (status.gameTime, status.gameEndState, StatusFrame.TickOf(bytes), status.playerTick));
        Assert.Equal(
            (true, true, false, 900, 70, 4100),
            (alive.canFire, alive.canRage, alive.canRevive, alive.damage, alive.criticalDamage, alive.health));
        Assert.Equal(
            (4f, 1f, false, true, 360f),
            (alive.remainingAmmo, alive.rage, alive.canReload, alive.isReloading, alive.aimRotation));
        Assert.Equal(
            (2, 255, 1f, false, true),
            (alive.revivingId, alive.score, alive.shieldValue, alive.unStoppable, alive.hasShield));
        Assert.Equal(
            (Stun.Root, MoveSpeed.Slow, true, true),
            (alive.stun, alive.moveSpeed, alive.displacement, alive.extraDamageCurse));
        Assert.Equal(
            (DotDamage.Poison, RangeEffect.Plus, true, true),
            (alive.dotDamage, alive.range, alive.immortal, alive.lifeSteal));
        Assert.Equal([true, false, true], alive.capabilityTypes!.Select(meter => meter.state));
        Assert.Equal(
            (true, 5f, 1f, true, 1, 4),
            (downed.isAFK, downed.capsuleLifeTime, downed.reviveValue, downed.canSuicide, downed.teammateID, downed.score));
        Assert.Equal((2f, null), (status.players[3].deadTimer, status.players[3].capabilityTypes));
        Assert.Equal(
            (true, 2000, 2f, 240f, Stun.Stun),
            (pet.canFire, pet.health, pet.remainingAmmo, MathF.Round(pet.aimRotation), pet.stun));
        Assert.Null(status.points);

        Assert.Equal([new DeathLog { logIndex = 9, killerPid = 1, victimPid = 3 }], frame.deaths);
        Assert.Equal([new ReviveLog { logIndex = 4, reviverPid = 1, revivedPid = 2 }], frame.revives);
        Assert.Equal(
            [(TowerType.Pachinko, 128, 6), (TowerType.Flag, 1, 0)],
            status.towers.Select(t => (t.towerType, (int)t.value, (int)t.count)));
        Assert.Equal([new FuseData { xPos = 26.5f, yPos = 2.5f }, new FuseData { ownerPid = 200 }], frame.fuses);
        Assert.Equal(
            [new BallData { xPos = 28, yPos = 2, xVel = -1, friction = 2 }, new BallData { idx = 1, ownerPid = 3 }],
            frame.balls);
    }

    [Theory]
    [InlineData(GameMode.Hunt, "01 020103", 1, false, 0)]
    [InlineData(GameMode.KillPoint, "01 0203", 0, false, 0)]
    [InlineData(GameMode.Fuse, "01 0203 86", 0, true, 6)]
    [InlineData(GameMode.Football, "01 0203 03", 0, false, 3)]
    public void The_mode_decides_how_scores_travel(GameMode mode, string scores, byte rank, bool counting, int countdown)
    {
        var bytes = Of(Players, scores, Rest);
        var frame = new Wire(bytes).Transfer(new StatusFrame(mode));

        Assert.Equal([new TeamData { teamid = 2, point = 3, rank = rank }], frame.status.points!);
        Assert.Equal((counting, countdown), (frame.countdownStarted, frame.countdownValue));
        Assert.Equal(bytes, Wire.ToBytes(frame));
    }
}
