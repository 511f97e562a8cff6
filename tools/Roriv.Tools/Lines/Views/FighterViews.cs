using Roriv.Game.Battle;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Views;

/// <summary>Heroes and pets: who is there, where, in which form and state, and whether his health is the right one.</summary>
internal sealed class FighterViews(Scene scene, Witness witness)
{
    /// <summary>A body keeps still for as long as its capsule opens or its puff of smoke rises.</summary>
    private const float ShowSeconds = 1.4f;

    private const float FarOff = 1;

    private readonly Dictionary<byte, Trail> trails = [];

    public void Look()
    {
        foreach (var fighter in scene.World.Fighters)
        {
            var body = scene.Battle.GetPlayerByPId(fighter.Pid);
            witness.Expect("Somebody is missing", fighter, body is not null, ShowSeconds);
            if (body is not null)
                Look(fighter, body);
        }

        foreach (var body in scene.Battle.Bodies)
            witness.Expect("Somebody is shown who is gone", body.playerKey,
                scene.World.Fighters.Exists(fighter => fighter.Pid == body.playerKey));
    }

    private void Look(Fighter fighter, PlayerManager body)
    {
        var state = body.playerStateManager;
        witness.Compare("Somebody's life is wrong", fighter, $"{state.Life}", $"{fighter.State}");
        witness.Compare("Somebody has the wrong form", fighter, body.initialData.battleHeroStatus.heroId, (byte)fighter.Body.Id);
        LookAtPlace(fighter, body);
        if (state.isInTeleport)
            return;

        var isThere = fighter.State is PlayerStatusType.Alive or PlayerStatusType.Capsule;
        witness.Compare("Somebody's figure is wrongly there or missing", fighter,
            body.playerView.Node.ActiveInTree, isThere, ShowSeconds);
        LookAtCapsule(fighter, body);
        if (fighter.IsAlive && body.IsSeen)
            LookAtHealth(fighter, body);
    }

    private void LookAtPlace(Fighter fighter, PlayerManager body)
    {
        if (!trails.TryGetValue(fighter.Pid, out var trail))
            trails[fighter.Pid] = trail = new Trail(scene);
        var off = trail.Follow(body.Node.Position, scene.PlaceOf(fighter));
        var isMoving = !fighter.IsAlive || body.playerStateManager.isInTeleport;
        witness.Expect("Somebody is shown elsewhere", fighter, off < FarOff || isMoving,
            details: () => $"{body.Node.Position} is {off:0.0} from {scene.PlaceOf(fighter)}");
    }

    private void LookAtCapsule(Fighter fighter, PlayerManager body)
    {
        var isDown = fighter.State == PlayerStatusType.Capsule;
        witness.Compare("A capsule is wrong", fighter, body.capsule.capsuleState, isDown);
        witness.Compare("A capsule's card is wrong", fighter,
            body.HUD.capsuleUiItemController.Node.ActiveInTree, isDown, ShowSeconds);
    }

    private void LookAtHealth(Fighter fighter, PlayerManager body)
    {
        witness.Expect("A health bar is missing", fighter, scene.PartOf(body.HUD.Node, "Health") is { ActiveInTree: true });
        witness.Compare("A health is wrong", fighter, scene.TextOf(body.HUD.Node, "Health") ?? "", $"{fighter.Health}");
    }
}
