/*
 * Holds the battle catalogues as plain lists that other code fills; Clear empties them together
 * and leaves the aim colour and the camera limits as they are.
 */
namespace Roriv.Game.Session.Stores;

/// <summary>The server's catalogues for battle, which start-up fetches.</summary>
public sealed class SCaches
{
    public List<Hero> herodata = [];
    public List<Emoji> emojiData = [];
    public List<Spray> sprayData = [];
    public Dictionary<Rarity, List<HeroLevel>> heroLevelups = [];
    public List<Bullets> bullets = [];
    public List<ArenaTrophyData> ArenaData = [];
    public Color holdAimColor = Color.Hex(0xFFB21E).WithAlpha(0.6f);
    public float maxCameraOrthographicSize = 9;
    public float maxCameraAspect = 16f / 9;

    /// <summary>
    /// Scans the list, so the first of two heroes with one id wins; null for an unknown id.
    /// </summary>
    public Hero? FindHero(int id) => herodata.Find(hero => hero.id == id);

    internal void Clear()
    {
        herodata = [];
        emojiData = [];
        sprayData = [];
        heroLevelups = [];
        bullets = [];
        ArenaData = [];
    }
}
