using Roriv.Engine.Physics;
using Roriv.Game.Battle;

namespace Roriv.Game.Tests.Battle.Field;

public class ArenaTests
{
    private const int Width = 31, Height = 19;

    private static ThemeManager Arena => BattleManager.Instance.ThemeManager;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Shots_pass_water_and_fences_and_stop_at_a_wall_until_it_breaks(int team)
    {
        using var game = Playtest.InBattle(new(Hero: 4) { Map = "killpoint-rose-walk", Team = team });
        int Seen(int x) => team == 0 ? x : Width - 1 - x;

        Assert.True(FarthestShot(game, 5, 9, Vector2.UnitX) > 7, "Water stopped the shot.");
        Assert.True(FarthestShot(game, 12, 7, Vector2.UnitX) > 7, "A fence stopped the shot.");
        Assert.InRange(FarthestShot(game, 8, 16, Vector2.UnitX), 0.5, 1.5);
        Assert.Contains("SFX_Bullet_HitBlock", game.Sounds);

        int[] wall = [.. Enumerable.Range(10, 3).Select(x => x * Height + 16)];
        game.Match.World.Terrain.Break(wall, _ => true);
        game.Wait(0.3f);

        Assert.Contains("SFX_Break_Stone", game.Sounds);
        Assert.Null(Arena.BlockAt(Seen(10), 16));
        Assert.NotNull(Arena.BlockAt(Seen(Width - 1 - 10), 16));
        Assert.Null(Casts.Point(BattleManager.Instance.mapParent.ToWorld(new(Seen(10), 16)), LayerMask.Of(BattleLayers.Block)));
        Assert.True(FarthestShot(game, 8, 16, Vector2.UnitX) > 7, "The broken wall stopped the shot.");
    }

    [Fact]
    public void Water_outlasts_every_destroy_event()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });

        game.Match.World.Events.Add(new TileDestroyEvent { destroyedTileId = [7 * Height + 9, 60_000] });
        game.Match.World.Events.Add(new TileBurnEvent { burnedTileId = [7 * Height + 9] });
        game.Match.World.Terrain.BreakAll();
        game.Wait(0.3f);

        Assert.True(GridPhysics.Instance.Grid.Stops(7, 9, RaycastType.playerMove));
        Assert.Equal(
            [BlockType.None_Cosmetic, BlockType.Water],
            Arena.mapBlocks.OfType<Block>().Select(b => b.block.blockType).Distinct().Order());
    }

    [Fact]
    public void Built_tiles_wear_the_builders_look_and_stand_again_when_their_pool_comes_round()
    {
        using var game = Playtest.InBattle(new(Hero: 5) { Map = "killpoint-rose-walk", Team = 1 });
        var uses = new List<Block>();

        for (var round = 0; round < 22; round++)
        {
            game.Match.World.Terrain.Build(game.ServerHero, BlockType.Hard, [12 * Height + 9], seconds: 0.3f);
            game.Wait(0.2f);
            var tile = Arena.BlockAt(18, 9)!;
            uses.Add(tile);
            Assert.Equal("items/tile-stone", tile.Picture.Name);
            Assert.NotNull(Casts.Point(tile.Node.WorldPosition, LayerMask.Of(BattleLayers.Block)));
            Assert.Equal(1, tile.Node.Children[0].Alpha);
            game.WaitUntil(() => Arena.BlockAt(18, 9) is null);
        }

        Assert.True(uses.Distinct().Count() < uses.Count);
    }

    [Fact]
    public void A_bush_fades_for_the_own_team_only()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        var bush = (Cloud)Arena.BlockAt(15, 4)!;

        game.PutOnCell(game.Opponent, 15, 4).Wait(1);
        Assert.Equal(1, bush.Alpha);
        game.PutOnCell(game.ServerHero, 14, 4).Wait(1);
        Assert.Equal(0.5f, bush.Alpha);
        game.PutOnCell(game.ServerHero, 12, 9).Wait(1);
        Assert.Equal(1, bush.Alpha);
    }

    [Fact]
    public void A_player_has_one_spray_on_the_floor()
    {
        using var game = Playtest.InBattle();

        foreach (var (pid, x) in new (byte, int)[] { (1, 9), (2, 5), (1, 3) })
            game.Match.World.Events.Add(new PlayerSprayEvent { pid = pid, sprayId = 1, position = new(x, 4) });
        game.Wait(0.3f);

        var sprays = BattleManager.Instance.mapParent.GetAllInChildren<BattleSpray>();
        Assert.Equal([(5, 3.5), (3, 3.5)], sprays.Select(spray => (Math.Round(spray.Node.X, 1), Math.Round(spray.Node.Y, 1))));
    }

    [Theory]
    [InlineData("...", ".~.", "...", 5)]
    [InlineData("...", ".~~", ".~~", 0)]
    [InlineData("~~~", "~~~", "...", 6)]
    [InlineData("~~.", "~~.", "~~.", 4)]
    [InlineData("~~~", "~~~", "~~~", 8)]
    [InlineData(".~~", "~~~", "~~~", 10)]
    [InlineData("~~~", "~~~", ".~~", 9)]
    public void Water_is_shaped_by_its_neighbours(string above, string beside, string below, int piece) =>
        Assert.Equal(piece, WaterTiling.IndexOf((x, y) => new[] { below, beside, above }[y + 1][x + 1] == '~'));

    /// <summary>How many cells from the hero his shot is last seen.</summary>
    private static float FarthestShot(Playtest game, int x, int y, Vector2 aim)
    {
        var bullets = BattleManager.Instance.BulletManager.Shown;
        game.PutOnCell(game.ServerHero, x, y).Wait(2).MakeFire(game.ServerHero, aim).WaitUntil(() => bullets.Count == 1);
        var farthest = 0f;
        for (; bullets.Count > 0; game.Frames(1))
            farthest = Math.Max(farthest, Vector2.Distance(bullets[0].Node.Position, game.Hero.Node.Position));
        return farthest;
    }
}
