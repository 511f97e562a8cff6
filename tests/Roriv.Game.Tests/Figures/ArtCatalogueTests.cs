/*
 * Takes the ids from the server's JSON catalogues and asks the client's data for the matching
 * icons, figures, sounds and animations, so that an entry added to a catalogue without its art
 * fails here. Catalogue and Ids read the JSON, Load resolves an asset reference and insists on its
 * type, and PlayThrough runs a figure's animations and collects their events. The id 99 stands for
 * one that no catalogue contains.
 */
using System.Text.Json.Nodes;
using Roriv.Engine.Assets;
using Roriv.Game.Tests.Framework;

namespace Roriv.Game.Tests.Figures;

/// <summary>Whatever the server's catalogues name must have its art and its sound.</summary>
public sealed class ArtCatalogueTests : EmptyGameTest
{
    /// <summary>
    /// The order counts: the test of the bodies compares the first four events, and these come in
    /// the order in which the animations are played.
    /// </summary>
    private static readonly string[] Animations =
    [
        "idle", "moveForward", "aim", "fire", "rage", "Reload", "active01", "active02", "empowered", "death", "death_idle",
        "menu_idle", "menu_idle2", "menu_fixed", "menu_select", "menu_portal", "menu_powerup",
        "menu_sad", "menu_sadLoop", "menu_happy", "menu_happyLoop",
    ];

    private static HeroesSkinsData Skins => Data.Instance.HeroesSkinsData;

    [Fact]
    public void Every_hero_has_its_icons_its_skins_and_a_weapon_sound_of_its_own()
    {
        var menu = VisualDataMenu.Instance;
        foreach (var id in Ids("heroes"))
        {
            Assert.NotNull(menu.HeroesData.GetHeroIcon(id));
            var items = Catalogue("heroes")[$"{id}"]!["Items"]!.AsObject().Count;
            // The icons must exist for exactly the items 1 to the catalogue's count: with three
            // items, 1, 2 and 3 but neither 0 nor 4. Only numbers up to 9 are tried, so a hero
            // with ten items needs a wider range.
            Assert.All(Enum.GetValues<ItemPlace>(), place => Assert.Equal(
                Enumerable.Range(1, items),
                    Enumerable.Range(0, 10).Where(item => menu.HeroItemsData.GetItemIcon(id, item, place) != null)));

            var looks = new[] { 0, 1, 2, 99 }.Select(skin =>
                Load<MenuHeroAsset>(Skins.GetHeroReference(id, skin, HeroSection.MenuHero)));
            // An unknown skin falls back to the look of skin 0, whereas an unknown hero, checked
            // at the end, gives null.
            Assert.Equal(["", "1", "2", ""], looks.Select(look => look.Instantiate(100).hero.Skin));

            var inBattle = Load<BattleHeroAsset>(Skins.GetHeroReference(id, 0, HeroSection.BattleHero));
            // The default weapon's sound has to be the first in the list, and its name carries the
            // hero's id, so no two heroes can share one.
            Assert.Equal($"SFX_Hero_DefaultWeapon_{id}", inBattle.audioList[0].audioClip!.Name);
            Assert.All(inBattle.dialogueList, line => Assert.Equal($"{line.audioName}_{id}", line.playAudios[0].Name));
        }

        Assert.Null(menu.HeroesData.GetHeroIcon(99));
        Assert.Null(Skins.GetHeroReference(99, 0, HeroSection.BattleHero));
    }

    [Fact]
    public void Every_body_in_battle_has_the_animations_bones_and_events_that_the_game_uses()
    {
        foreach (var id in Ids("heroes").Concat(Ids("companions")))
        {
            // Companions share this loop: GetHeroReference gives null for an id that is no hero's,
            // and the pet's reference takes its place.
            var rig = Load<BattleHeroAsset>(Skins.GetHeroReference(id, 0, HeroSection.BattleHero) ?? Skins.GetPetReference(id, 0))
                .CreateRig();
            Assert.NotNull(rig.FindBone("crosshair"));
            Assert.Equal(["dust1", "dust2", "fire_muzzle", "rage_muzzle"], PlayThrough(rig, "muzzle", Animations).Take(4));
        }
    }

    [Fact]
    public void Props_have_their_animations()
    {
        foreach (var chest in Enum.GetValues<ChestType>().Select(Props.Chest).Append(Props.EventBox))
            PlayThrough(new Rig(chest), "lid", "drop", "idle", "tap", "claim", "fixed");
        PlayThrough(new Rig(Props.Piggy), "coin", "idle", "jump");
        // The shot event may come several times within the one animation, so Distinct leaves the
        // order in which the three first appear.
        Assert.Equal(
            [Props.GunOpenEvent, Props.GunShotEvent, Props.GunCloseEvent],
            PlayThrough(new Rig(Props.MachineGun), "muzzle", "animation").Distinct());
    }

    [Fact]
    public void Every_cosmetic_has_a_picture_of_its_own_and_an_unknown_one_gets_the_first()
    {
        var menu = VisualDataMenu.Instance;
        AssertPictured(DeckIds("Emojis"), menu.EmojiIcons.GetIcon);
        AssertPictured(DeckIds("Sprays"), VisualDataBattle.Instance.SprayIcons.GetIcon);
        AssertPictured(Ids("avatars"), Art.Avatar);
        AssertPictured(Ids("banners"), Art.Banner);
        // Arenas are a list without ids, so they count from 1 to the list's length; the leagues
        // likewise count up to Art.Leagues.
        AssertPictured(Enumerable.Range(1, Catalogue("trophy-road")["Arenas"]!.AsArray().Count), Art.ArenaBadge);
        AssertPictured(Enumerable.Range(1, Art.Leagues), Art.LeagueBadge);
        Assert.All(DeckIds("Emojis"), id => Assert.Equal(id, Load<EmojiAsset>(Data.Instance.EmojisData.GetReference(id)).Id));
        Assert.Null(Data.Instance.EmojisData.GetReference(99));

        static IEnumerable<int> DeckIds(string kind) =>
            Catalogue("emojis-and-sprays")[kind]!.AsArray().Select(item => (int)item!["Id"]!);

        static void AssertPictured(IEnumerable<int> ids, Func<int, Picture?> picture)
        {
            // Two ids with the same picture fail, and so do two with none, as null would then
            // appear twice.
            Assert.Distinct(ids.Select(picture));
            // An unknown id must give the very picture of the lowest one. This works only while 99
            // is not a real id.
            Assert.Same(picture(ids.Min()), picture(99));
        }
    }

    private static JsonObject Catalogue(string name) =>
        JsonNode.Parse(File.ReadAllText(Content.PathOf($"server/{name}.json")))!.AsObject();

    private static IEnumerable<int> Ids(string catalogue) => Catalogue(catalogue).Select(entry => int.Parse(entry.Key));

    /// <summary>
    /// A missing reference fails at the inner check, before anything is loaded. IsType wants the
    /// exact type, so a derived asset would fail too.
    /// </summary>
    private static T Load<T>(AssetReference? reference) =>
        Assert.IsType<T>(AddressableManager.Instance.Load(Assert.IsType<AssetReference>(reference)).Result);

    /// <summary>Gives the events. The bone must stay near the figure in every pose.</summary>
    private static List<string> PlayThrough(Rig rig, string bone, params string[] animations)
    {
        var events = new List<string>();
        rig.EventReached += (_, name) => events.Add(name);
        // A size of one makes the limit of 1.6 below a multiple of the figure's own size.
        rig.Node.Size = Vector2.One;
        foreach (var name in animations)
        {
            Assert.True(rig.HasAnimation(name), $"{rig.Figure!.Artwork.Name} lacks {name}.");
            // Steps through the animation 0.05 seconds at a time and checks the bone before each
            // step. The loop ends only when the entry is complete.
            for (var entry = rig.Play(name); !entry.IsComplete; rig.Advance(0.05f))
                Assert.InRange(rig.FindBone(bone)!.WorldPosition.Length(), 0, 1.6f);
        }

        return events;
    }
}
