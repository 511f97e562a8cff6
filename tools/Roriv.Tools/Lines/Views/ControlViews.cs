using Roriv.Game.Battle;

namespace Roriv.Tools.Lines.Views;

/// <summary>What the player can do, and what his camera looks at.</summary>
internal sealed class ControlViews(Scene scene, Witness witness)
{
    /// <summary>Controls fade, and the camera moves back when he has fallen.</summary>
    private const float FadeSeconds = 1.3f;

    public void Look()
    {
        var (me, controls) = (scene.Me, scene.Battle.InGameUI);
        if (scene.BodyOf(me) is not { playerStateManager.isInTeleport: false } body)
            return;

        var steered = scene.World.PetsOf(me).FirstOrDefault(pet => pet.IsSteered);
        var isFree = me.IsAlive && steered is null;
        Compare("The movement stick is wrong", controls.moveJs.IsUsable, isFree);
        Compare("The fire stick is wrong", controls.shootJs.IsUsable, isFree);
        Compare("The pet's stick is wrong", controls.petMoveJs.Node.ActiveInTree, steered is not null);
        Compare("The item buttons are wrong", controls.activeParentCg is { ActiveInTree: true, Interactable: true },
            isFree && !scene.World.Referee.HasBall(me));
        Compare("The screen's grey is wrong", scene.Battle.screenEffects.IsGrey, !me.IsAlive);
        LookAtCamera(steered is null ? body : scene.BodyOf(steered));
        if (isFree && !scene.World.Referee.HasBall(me))
            LookAtItems();
    }

    private void Compare<T>(string rule, T shown, T real) where T : notnull =>
        witness.Compare(rule, null, shown, real, FadeSeconds);

    private void LookAtCamera(PlayerManager? followed)
    {
        var (camera, battle) = (scene.Battle.camera, scene.Battle);
        witness.Expect("The camera follows another", null, followed is null || camera.Follow == followed.Node);
        var size = VisualDataMenu.Instance.HeroesData.heroes.Find(hero => hero.id == battle.Store.myHeroId)!.cameraOrthographicSize;
        if (scene.Me.IsAlive)
            witness.Expect("The camera's height is wrong", null, MathF.Abs(camera.HalfHeight - size) < 0.2f,
                FadeSeconds, () => $"{camera.HalfHeight} not {size}");
    }

    private void LookAtItems()
    {
        var (items, controls) = (scene.Me.Items, scene.Battle.InGameUI);
        foreach (var (item, button) in items.Zip([controls.activeItemA, controls.activeItemB]))
        {
            // Which pet is near enough, each side finds by where it has him.
            if (item.Use.Needs != ActiveItemTypes.PetRangeStatus)
                witness.Compare("An item's button is wrong", items.IndexOf(item), button.IsReady, item.IsUsable);
        }
    }
}
