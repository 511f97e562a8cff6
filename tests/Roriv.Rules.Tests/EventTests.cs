using static Roriv.Rules.Tests.Bytes;

namespace Roriv.Rules.Tests;

public class EventTests
{
    private static readonly byte[] AtFour = Of(U16(1020), U16(510));

    private static T Read<T>(int type, params object[] body) where T : StatusEvent
    {
        var wire = new Wire(Of(type, 1u, U16(254), Of(body))) { Mirror = Mirrored30, MapHeight = 20 };
        var read = Assert.IsType<T>(StatusEvent.Read(wire));
        Assert.Equal((2f, 0), (read.eventTime, wire.Unread.Length));
        return read;
    }

    [Fact]
    public void Every_type_has_its_size_and_writes_back_what_it_read()
    {
        // With every byte 0 the lists are empty, so these are the sizes without entries.
        int[] sizes =
        [
            6, 7, 6, 12, 7, 6, 15, 2, 2, 0, 12, 2, 4, 7, 3, 7, 1, 5, 1, 6, 6, 3,
            2, 3, 1, 3, 25, 1, 4, 3, 6, 2, 6, 2, 7, 5, 5, 7, 4, 8, 9, 10, 2, 2,
        ];
        foreach (var (type, size) in sizes.Index())
        {
            var bytes = Of(type, 9u, U16(254), new byte[size]);
            Assert.Equal(bytes, Wire.ToBytes(StatusEvent.Read(new Wire(bytes))!));
        }
    }

    [Fact]
    public void Bodies_have_their_scales_and_mirrors()
    {
        var bullet = Read<BulletSpawnEvent>(
            6, U16(300), 7, 2, AtFour, U16(32768 + 655), U16(32768), U16(32768 + 1310), 0b1010_0001).battleBullet;
        Assert.Equal(
            (300, 7, 2, new Vector2(26, 2), -1f, 2f),
            (bullet.uniqueID, bullet.bulletID, bullet.ownerId, bullet.position, bullet.velocity.X, bullet.lifeTime));
        Assert.Equal(
            (true, false, true, 1),
            (bullet.isTrap, bullet.extraEffect, bullet.hasDamageBooster, bullet.bulletVisibility));
        Assert.Equal(3, Read<BulletHitPlayerEvent>(1, U16(300), 3, AtFour).pid);
        Assert.Equal(25.09999f, Read<PlayerDeadEvent>(36, 1, AtFour).position.X, 4);
        Assert.Equal(25, Read<PlayerSprayEvent>(39, 1, AtFour, 5, U16(127)).position.X);
        Assert.Equal(3, Read<PlayerMagazineModifiedEvent>(22, 1, 130).value);
        Assert.Equal(1.25f, Read<PlayerAngleModifiedEvent>(19, 1, 0, 0.25f).angleModified);
        Assert.Equal("Health_7", Read<BoostItemSpawnEvent>(30, 7, 0, AtFour).id);
        Assert.Equal("Boost_12", Read<BoostItemGrabEvent>(33, 12, 1).id);
        Assert.Equal(-5, Read<PlayersDamageEvent>(24, 2, 1, U16(9), 2, U16(-5)).playersDamage[2]);
        Assert.Throws<InvalidDataException>(() => Read<PlayersDamageEvent>(24, 2, 1, U16(9), 1, U16(9)));

        var tile = Assert.Single(Read<TileSpawnEvent>(12, 1, 2, U16(1), U16(45)).mapBlocks);
        Assert.Equal(
            (BlockType.Fence, new Vector2(2, 5), new Vector2(27, 5), 45),
            (tile.blockType, tile.id, tile.position, tile.index));

        var pet = Read<PetSpawnEvent>(
            26, 20, 1, 101, 4, 3, 15, 6, U16(2400), AtFour, U16(0), U16(32768), 0, U16(635), U16(0), 1, U16(0));
        Assert.Equal(
            (20, 4, 2f, 15f),
            (pet.petInitData.pid, pet.petInitData.ownerid, pet.petInitData.initTime, pet.petInitData.maxTime));
        Assert.Equal(
            (1, 101, 2400),
            (pet.battleInitPet.teamid, pet.battleInitPet.battleHeroStatus.heroId, pet.battleInitPet.battleHeroStatus.maxHealth));
    }

    [Fact]
    public void A_frame_yields_only_new_events_and_only_a_whole_frame_is_acknowledged()
    {
        var frame = Of(4, 27, 10u, U16(0), 1, 99, 11u, U16(0), 27, 11u, U16(0), 2, 9, 0x80000000u, U16(0), 12u);
        uint last = 10;
        Assert.Throws<InvalidDataException>(() => EventsFrame.Read(new Wire(frame[..^1]), ref last));
        Assert.Equal([11u, 0x80000000u], EventsFrame.Read(new Wire(frame), ref last).Select(fresh => fresh.eventId));
        Assert.Empty(EventsFrame.Read(new Wire(Of(0, 5u)), ref last));
        Assert.Equal(12u, last);
    }
}
