using static Roriv.Rules.Tests.Bytes;

namespace Roriv.Rules.Tests;

public class JoinAnswerTests
{
    private static readonly byte[] Weapon = Of(0b0110_0110, U16(889), 3, U16(127), -10f, 10f, U16(254), U16(127), 5, U16(127));

    private static byte[] Answer(int mode)
    {
        var blocks = new byte[20 * 10];
        blocks[3] = 0x21;
        return Of(
            20, 10, mode, blocks, 1, 1, 2, 2, 6,
            new byte[7], 1, 200, 0, 4.5f, 3f, 204, 7, new byte[3], 1, 201, 1, 19f, 5f,
            U16(156), U16(30), 30f, 98,
            1, 1, 1, 4.5f, 6f, U16(5200), 4, 16, 2, 116, U16(8000), U16(1270),
            U16(635), U16(3), U16(2), U16(44), 0b0111, Weapon, Weapon,
            1, U16(33423), 0, U16(32768), 130, U16(-5), 4, 2, 3, 1, 4, U16(32768 + 655),
            15, 51, 2, 3, 900u, 70u, U16(32768 + 3275), U16(12),
            2, U16(23), U16(24), 1, 101, 1, 7, 1, 8,
            1, 20, 1, 1, 4.5f, 2f, U16(2400), 1, 15, 10, 101, 6, 0x08, U16(635), U16(0),
            1, U16(0), 0, U16(32768), U16(0), 5u, 6u, U16(7),
            55u, 1, 116, 1, 6, U16(8000), 0b0011, Weapon, Weapon,
            1, 7, 2, U16(1275), U16(255), 1, 12, 2, U16(510), U16(255));
    }

    [Fact]
    public void The_map_is_mirrored_by_each_things_own_formula()
    {
        var answer = JoinAnswer.Read(Answer(mode: 9), mirrored: true);
        var (map, block) = (answer.map, answer.map.blocks[19, 3]);

        Assert.Equal(GameMode.Hunt, map.gameMode);
        Assert.Equal(
            (BlockType.Hard, 2, new Vector2(0, 3), new Vector2(19, 3), 3),
            (block.blockType, block.data, block.id, block.position, block.index));
        Assert.Equal(
            (1, 2, new Vector2(17, 6)),
            (map.spawnPoints[0].teamId, map.spawnPoints[0].playerTeamIndex, map.spawnPoints[0].postion));
        Assert.Equal(
            [(TowerType.Pachinko, 14.5f, 204, 7), (TowerType.FootballGoal, 0f, 0, 0)],
            map.towers.Select(tower => (tower.towerType, tower.position.X, (int)tower.value, (int)tower.count)));
        Near(new(14.59999f, 6), answer.initialData.players[1].initPosition);
        Assert.Equal(
            [("Health_7", BoostType.Health, 15f), ("Boost_12", BoostType.Speed, 18f)],
            answer.initialData.boostItems.Select(item => (item.id, item.type, item.positionX)));
    }

    [Fact]
    public void Heroes_and_pets_arrive_with_their_scales()
    {
        var answer = JoinAnswer.Read(Answer(mode: 2), mirrored: false);
        var data = answer.initialData;
        var hero = data.players[1];
        var weapon = hero.battleHeroStatus.ultimateWeapon;

        Assert.Equal((156, 30, 0.098f, 55u), (data.modeTime, data.overTime, data.interpolationInterval, answer.lastEventId));
        Assert.Equal((true, 25f, 10f), (hero.transformState, hero.transformInitData.initTime, hero.transformInitData.maxTime));
        Assert.Equal((3, 2, 44, 900, 70), (hero.killCount, hero.deathCount, hero.playerTick, hero.damage, hero.criticalDamage));
        Assert.Equal(
            (2f, 0f, 3, -5, 5f),
            (hero.angleModified, hero.radiusModified, hero.magazineModified, hero.overallHealthModified, hero.speed));
        Assert.Equal((4, 2, 3, 12), (hero.targetPid, hero.targetStep, hero.targetLimit, hero.movementId));
        Assert.Equal((0.8f, 2, 3), (hero.actives[0].cooldownRemaining, hero.actives[0].itemCount, hero.actives[0].maxCount));
        Assert.Equal((true, false), (hero.battleHeroStatus.rageJoyStickState, hero.battleHeroStatus.activeJoyStickState));
        Assert.Equal(
            (WeaponFireType.AttackerHealer, true, false, false, true, true),
            (weapon.weaponFireType, weapon.pass, weapon.aimPassThru, weapon.isBouncy, weapon.dynamicRange,
                weapon.autoFireOnAiming));
        Assert.Equal(
            (7f, true, -10f, 2f, 1f, 5),
            (weapon.range, weapon.hold.Hold, weapon.minAngle, weapon.damageRadius, weapon.width, weapon.shotCount));
        Assert.Equal(
            [23, 24, 101, 7, 8],
            [.. data.bullets.Select(kind => kind.bulletId), data.playerPet[0].petId, hero.emojis[0], hero.sprays[0]]);
        Assert.Equal((FollowTargetTypes.Manual, 25f), (data.petsInitData[20].followTargetType, data.petsInitData[20].initTime));
        var pet = data.pets[20];
        Assert.Equal((101, 5f, 7), (pet.battleHeroStatus.heroId, pet.battleHeroStatus.defaultWeapon.range, pet.movementId));
        Assert.Equal(
            (116, 1, 8000),
            (data.transformHeroes[0].heroId, data.transformHeroes[0].ownerId, data.transformHeroes[0].maxHealth));
        Assert.Equal(Answer(mode: 2), Wire.ToBytes(answer));
    }
}
