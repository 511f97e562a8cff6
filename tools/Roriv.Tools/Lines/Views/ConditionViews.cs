using Roriv.Game.Battle;
using Roriv.Server.Battles.Designs;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Views;

/// <summary>Who is seen and who is hidden, and what the seen ones suffer from.</summary>
internal sealed class ConditionViews(Scene scene, Witness witness)
{
    /// <summary>Nearer than this a bush may or may not hide him, as each side has him a little elsewhere.</summary>
    private const float NearlyNoticed = 2.8f;

    /// <summary>A hit or a shot gives him away for about so long on either side.</summary>
    private const float ExposedSeconds = 2;

    private static readonly HeroEffectType[]
        paces = [HeroEffectType.SpeedMove, HeroEffectType.SlowMove],
        bonds = [HeroEffectType.Stun, HeroEffectType.Sleep, HeroEffectType.Root, HeroEffectType.Silence],
        wounds = [HeroEffectType.Blood, HeroEffectType.Burning, HeroEffectType.Poison];

    public void Look()
    {
        foreach (var fighter in scene.World.Fighters.Where(fighter => fighter.IsAlive))
        {
            if (scene.Battle.GetPlayerByPId(fighter.Pid) is not { playerStateManager: { isAlive: true, isInTeleport: false } } body)
                continue;
            if (fighter.Team != scene.Me.Team)
                LookAtHiding(fighter, body);
            if (body.IsSeen)
                LookAtEffects(fighter, body);
        }
    }

    private void LookAtHiding(Fighter enemy, PlayerManager body)
    {
        var isSeen = body.playerStateManager.isObservable;
        var friends = scene.World.Fighters.FindAll(friend => friend.Team == scene.Me.Team);
        var isExposed = MathF.Min(enemy.SinceHurt, enemy.Gun.SinceShot) < ExposedSeconds
            || friends.Exists(friend => friend.DistanceTo(enemy) < NearlyNoticed);

        // An ability that shows all enemies outlasts the player's fall, while his hero on the server forgets it.
        var isSighted = body.playerStateManager.isInSight || friends.Exists(friend => friend.Sees(enemy));
        witness.Expect("A hidden enemy is seen", enemy, !isSeen || isExposed || isSighted, details: () => $"at {enemy.Centre}");
        witness.Expect("An enemy in the open is hidden", enemy,
            isSeen || !IsInTheOpen(enemy) && !scene.Me.Conditions.Has(EffectKind.Reveal), details: () => $"at {enemy.Centre}");
    }

    private bool IsInTheOpen(Fighter enemy)
    {
        var terrain = scene.World.Terrain;
        return !enemy.Conditions.Has(EffectKind.Invisible) && terrain.Around(enemy.Centre, 1)
            .All(cell => terrain.TypeAt(cell / terrain.Grid.Height, cell % terrain.Grid.Height) != BlockType.Hidden);
    }

    private void LookAtEffects(Fighter fighter, PlayerManager body)
    {
        var status = fighter.Status();
        Compare("A pace is wrong", paces, (int)status.moveSpeed);
        Compare("A stun is wrong", bonds, (int)status.stun);
        Compare("A wound is wrong", wounds, (int)status.dotDamage);
        witness.Compare("A shield is wrong", fighter, body.shield.Node.ActiveInTree, status.hasShield);
        witness.Expect("A ring is missing", fighter, body.heroShadow.Node.ActiveInTree);

        // Only the worst condition of a kind is reported, and an earlier one stays beside it.
        void Compare(string rule, HeroEffectType[] kind, int worst)
        {
            var shown = Array.FindAll(kind, body.heroEffect.IsShowing);
            var isRight = worst == 0 ? shown.Length == 0 : shown.Contains(kind[worst - 1]);
            witness.Expect(rule, fighter, isRight, details: () => $"{string.Join('+', shown)} for {worst}");
        }
    }
}
