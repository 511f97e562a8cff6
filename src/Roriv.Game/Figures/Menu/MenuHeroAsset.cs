namespace Roriv.Game.Figures.Menu;

/// <summary>What the menu reference of a hero's skin loads: the template of its <see cref="HeroController"/>.</summary>
public sealed class MenuHeroAsset(Character character, int skinId)
{
    /// <summary>In its skin already: give it to any <see cref="Rig"/> to show the same hero.</summary>
    public Figure heroSkeletonDataAsset => character.Figure(skinId);

    /// <summary>A new hero of that height in its parent's units, with its feet on its node.</summary>
    public HeroController Instantiate(float height) => new(character, skinId, height);
}
