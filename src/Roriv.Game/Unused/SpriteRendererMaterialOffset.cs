namespace Roriv.Game.Unused;

/// <summary>
/// Slides the picture of a tiled image, so that animating the offset makes it flow. An offset of 1 is one tile.
/// </summary>
public sealed class SpriteRendererMaterialOffset : Component
{
    public Image? spr;
    public float offsetX;
    public float offsetY;

    private Vector2 applied;

    protected override void OnFixedStep()
    {
        if (spr is not null && applied != new Vector2(offsetX, offsetY))
            spr.TileOffset = applied = new(offsetX, offsetY);
    }
}
