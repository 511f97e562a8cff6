/*
 * Keeps the pets of the running battle, both those present at the join and those that spawn later.
 * Either way the record goes through LoadPet, which waits for the body and then lists the pet;
 * DeadPet undoes this. After each change to pets, RefreshBodies must run, or the battle goes on
 * using the old set of bodies.
 */
using System.Runtime.InteropServices;

namespace Roriv.Game.Battle;

/// <summary>Brings pets into the battle and takes the dead ones out.</summary>
public sealed class PetManager
{
    public readonly List<PlayerManager> pets = [];
    /// <summary>
    /// Holds the controllers of those pets that have one after Init.
    /// </summary>
    public readonly List<MyPetController> myPets = [];

    private readonly List<PetInput> inputs = [];

    public bool HasOwnPet => myPets.Count > 0;

    private static BattleManager Battle => BattleManager.Instance;

    /// <summary>What the player's pets want now. Valid until the next call.</summary>
    public ReadOnlySpan<PetInput> CollectInputs()
    {
        inputs.Clear();
        foreach (var pet in myPets)
            inputs.Add(pet.Input);
        return CollectionsMarshal.AsSpan(inputs);
    }

    internal void LoadJoinedPets()
    {
        var joined = Battle.Store.initialData;
        // Each pet needs details under the same pid, as a missing entry throws and breaks off the
        // join.
        foreach (var (pid, pet) in joined.pets)
            LoadPet(pet, joined.petsInitData[pid]).Forget();
    }

    internal void Spawn(PetSpawnEvent spawn)
    {
        var (pet, known) = (spawn.battleInitPet, Battle.Store.initialData);
        // Stored before loading starts, because LoadPet drops a pet whose record is not the stored
        // one.
        known.pets[pet.pid] = pet;
        known.petsInitData[pet.pid] = spawn.petInitData;
        LoadPet(pet, spawn.petInitData).Forget();
    }

    internal void DeadPet(PetDeadEvent death)
    {
        // The records go first, even if no body is listed yet: that is how a load still under way
        // learns that its pet is dead.
        Battle.Store.initialData.pets.Remove(death.pid);
        Battle.Store.initialData.petsInitData.Remove(death.pid);
        if (pets.Find(pet => pet.playerKey == death.pid) is not { } dead)
            return;
        pets.Remove(dead);
        myPets.Remove(dead.petController!);
        Battle.RefreshBodies();
        dead.PetDead();
    }

    private async Task LoadPet(BattleInitPlayer record, PetInitData details)
    {
        // Taken before the wait, so that the checks and the new root concern the battle that asked
        // for the pet.
        var battle = Battle;
        var reference =
            Data.Instance.HeroesSkinsData.GetPetReference(record.battleHeroStatus.heroId, battle.SkinOf(details.ownerid));
        var body = reference is null ? null : await AddressableManager.Instance.Load<BattleHeroAsset>(reference);

        // A pet that died while its body was loading has lost its record, perhaps to the next pet with its id.
        if (body is null || !battle.Exists || battle.GetPlayerInitialData(record.pid) != record)
            return;

        var pet = battle.CreateRoot("Pet", body, record);
        pet.Init(record, body);
        pets.Add(pet);
        if (pet.petController is { } controller)
            myPets.Add(controller);
        battle.RefreshBodies();
    }
}
