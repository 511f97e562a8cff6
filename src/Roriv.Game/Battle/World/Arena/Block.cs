using Roriv.Engine.Physics;

namespace Roriv.Game.Battle;

/// <summary>One occupied cell. Only what stands up draws itself; what lies flat is drawn by the <see cref="MapFloor"/>.</summary>
/// <param name="poolTag">Empty for the cells that the map begins with.</param>
public class Block(ThemeManager arena, BlockType type, Picture picture, string poolTag) : Component, IPooledObject
{
    private const float SecondsUntilPooled = 1;

    public MapBlock block;

    private Collider? collider2D;
    private TileAnimator? animator;

    public Picture Picture => picture;

    public TileLook? Look { get; } = arena.currentTheme.LookOf(type);

    /// <summary>The opacity of what the floor draws under it.</summary>
    public virtual float UnderAlpha => 1;

    public bool OnScreen => BattleManager.Instance.camera.View.Contains(Node.WorldPosition);

    protected ThemeManager Arena => arena;

    protected Image? icon { get; private set; }

    protected bool IsPooled => poolTag != "";

    /// <summary>Puts it on its cell and switches it on.</summary>
    public virtual Block Init(MapBlock block)
    {
        this.block = block with { isDestroy = false };
        Node.Position = block.position;
        Node.SetActive(Look is not null);
        collider2D?.Enabled = true;
        if (IsPooled)
            animator?.PlayInit();
        return this;
    }

    public void PlayHitTile()
    {
        if (!block.isDestroy && animator?.PlayHit() == true)
            arena.Bursts.Play(Look?.Chipping, block.position);
    }

    public void OnDestroyTile(bool burn)
    {
        if (block.isDestroy || type == BlockType.Water)
            return;

        block.isDestroy = true;
        collider2D?.Enabled = false;
        if (type is BlockType.Fence or BlockType.Hard && OnScreen)
            AudioManager.Sfx(type == BlockType.Fence ? "SFX_Break_Wood" : "SFX_Break_Stone");
        if (animator is null || Look is null)
            return;

        arena.Floor.LeaveMark(block.position, burn ? FieldArt.Load("fx/scorch") : Look.Rubble);
        if (burn)
        {
            animator.PlayBurn();
        }
        else
        {
            animator.PlayDestroy();
            arena.Bursts.Play(Look.Breaking, block.position);
        }

        After(burn && !IsPooled ? TileAnimator.burningDuration + SecondsUntilPooled : SecondsUntilPooled, DeleteTile);
    }

    protected override Node Build()
    {
        if (Look is null)
            return new Node();

        icon = FieldArt.Tile(picture).With(animator = new TileAnimator());
        var node = Group(icon).Standing();
        if (type == BlockType.Hidden)
            (node.Layer, collider2D) = (BattleLayers.Bush, node.Attach(new BoxCollider(0.5f, 0.5f) { IsFixed = true }));
        else if (BattleGrid.Stops(type, RaycastType.bullet))
            (node.Layer, collider2D) = (BattleLayers.Block, node.Attach(new BoxCollider { IsFixed = true }));
        return node;
    }

    private void DeleteTile()
    {
        Node.SetActive(false);
        if (IsPooled)
            ObjectPooling.AddToPool(poolTag, this);
    }
}
