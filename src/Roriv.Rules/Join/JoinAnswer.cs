/*
 * Reads or writes a whole battle in one pass, with the same code for both directions. Read wraps
 * the bytes in a Wire and fills an empty answer through Transfer. The map must come first because
 * it gives the wire the size needed for mirroring, and gameTime must precede the players and pets,
 * which use it to turn remaining times into start times.
 */
namespace Roriv.Rules.Join;

/// <summary>The server's whole description of a battle. It travels in parts, which the client asks for one by one.</summary>
public sealed class JoinAnswer : IWireRecord
{
    /// <summary>
    /// Map is a struct that Transfer fills in place, so this must stay a writable field; behind a
    /// property, the changes would go into a copy.
    /// </summary>
    public Map map = new();
    public BattleInitData initialData = new();

    /// <summary>The last event whose effect this answer already holds.</summary>
    public uint lastEventId;

    /// <summary>
    /// The mirror's width of 0 lasts only until the map's own width replaces it early in Transfer.
    /// </summary>
    public static JoinAnswer Read(ReadOnlyMemory<byte> joinData, bool mirrored) =>
        new Wire(joinData) { Mirror = new Mirror(mirrored, 0) }.Transfer(new JoinAnswer());

    public void Transfer(Wire wire)
    {
        map.Transfer(wire);
        wire.UInt16(ref initialData.modeTime);
        wire.UInt16(ref initialData.overTime);
        wire.Float(ref initialData.gameTime);
        wire.Scaled(ref initialData.interpolationInterval, 1000);
        TransferPlayers(wire);
        TransferPets(wire);
        wire.UInt32(ref lastEventId);
        wire.List(initialData.transformHeroes);
        initialData.transformHeroesCount = (byte)initialData.transformHeroes.Count;
        TransferItems(wire, health: true);
        TransferItems(wire, health: false);
    }

    private void TransferPlayers(Wire wire)
    {
        var players = initialData.players.Values.ToList();
        foreach (ref var player in wire.Entries(players))
        {
            player ??= new BattleInitPlayer();
            player.TransferAsHero(wire, initialData.gameTime);
            // The key is known only once the entry has been transferred. If two entries that are
            // read share a pid, the later one replaces the earlier here, while playerCount counts
            // both.
            initialData.players[player.pid] = player;
            TransferKinds(wire, player.pid);
            foreach (ref var emoji in wire.Entries(player.emojis))
                wire.Byte(ref emoji);
            foreach (ref var spray in wire.Entries(player.sprays))
                wire.Byte(ref spray);
        }

        initialData.playerCount = (byte)players.Count;
    }

    /// <summary>
    /// The owner is not repeated on the wire: these kinds stand inside their player's entry, and
    /// the reader takes the owner from there.
    /// </summary>
    private void TransferKinds(Wire wire, byte pid)
    {
        foreach (ref var bullet in wire.Entries(Selection(wire, initialData.bullets, kind => kind.ownerId == pid)))
        {
            if (wire.IsReading)
                initialData.bullets.Add(bullet = new PlayerBullet { ownerId = pid });
            wire.UInt16(ref bullet.bulletId);
        }

        foreach (ref var pet in wire.Entries(Selection(wire, initialData.playerPet, kind => kind.ownerId == pid)))
        {
            if (wire.IsReading)
                initialData.playerPet.Add(pet = new PlayerPet { ownerId = pid });
            wire.Byte(ref pet.petId);
        }
    }

    private void TransferPets(Wire wire)
    {
        foreach (ref var pet in wire.Entries(initialData.pets.Values.ToList()))
        {
            pet ??= new BattleInitPlayer();
            // A writer needs a petsInitData entry for each pet and gets a KeyNotFoundException
            // without it. A reader does not know the pid yet, so it fills a blank one and files it
            // after the transfer.
            var details = wire.IsReading ? new PetInitData() : initialData.petsInitData[pet.pid];
            pet.TransferAsPet(wire, details, initialData.gameTime);
            initialData.pets[pet.pid] = pet;
            initialData.petsInitData[pet.pid] = details;
        }
    }

    private void TransferItems(Wire wire, bool health)
    {
        // Writing picks one group out of the mixed list and keeps its order; reading starts empty
        // and appends to the shared list.
        var family = Selection(wire, initialData.boostItems, drop => (drop.type == BoostType.Health) == health);
        foreach (ref var item in wire.Entries(family))
        {
            if (wire.IsReading)
                initialData.boostItems.Add(item = new BoostItemSpawnEvent());
            item.Transfer(wire, health);
        }
    }

    /// <summary>The part of a shared list that is to be written next, or room for the part that is to be read.</summary>
    private static List<T> Selection<T>(Wire wire, List<T> all, Predicate<T> belongs) =>
        wire.IsReading ? [] : all.FindAll(belongs);
}
