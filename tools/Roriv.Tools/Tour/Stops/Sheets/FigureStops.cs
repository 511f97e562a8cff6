/*
 * Draws contact sheets of the game's art, each in an empty game of fixed size. Sheet turns a
 * function that builds nodes into a stop. For a single character, Of joins the strips of its
 * animations with its Looks, and Strips gets its frames from Frozen, which halts a rig partway
 * through an animation. Plain pictures go through Pictures, often fed by Numbered.
 */
namespace Roriv.Tools.Tour.Stops;

/// <summary>Sheets of all the art: each figure with a strip of frames for each animation, and the sets of pictures.</summary>
internal sealed class FigureStops : IStops
{
    private const int FramesInStrip = 5;
    private const float FrameSize = 112;

    /// <summary>
    /// The list opens with one sheet for each hero and pet of the cast, so a character added there
    /// gets a stop with no change here. The sheet of items shows just the first entry of each
    /// hero's item data, and the first skin and tile set of each block config.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        .. Cast.Heroes.Concat(Cast.Pets)
        .Select(character => Sheet($"figure-{character.Id}-{character.Name.ToLower()}", () => Of(character))),
        Sheet("figure-aiming", Aiming),
        Sheet("figure-menu-heroes", MenuHeroes) with { SettleSeconds = 0.75f },
        Sheet("figure-skins", () => Grid(3, 16, Cast.Heroes.Concat(Cast.Pets).Select(Looks))),
        Sheet("figure-props", PropStrips),
        Sheet("figure-items", () => Grid(3, 40, VisualDataMenu.Instance.HeroItemsData.heroItemsData
            .Select(hero => Pictures(hero.itemsData[0].icons, 110))
            .Append(Pictures(VisualDataMenu.Instance.HeroesData.heroes
                .Select(hero => hero.costumeConfig).OfType<SpawnTileConfig>()
                .SelectMany(config => config.blockSkinConfigs[0].tilesData[0].blocks), 150)))),
        Sheet("figure-cosmetics", () => Column(14,
            Row(8, EmojiAsset.All.Select(emoji => emoji.Instantiate(132))),
            Pictures(Numbered(Art.Sprays, Art.Spray), 132),
            Pictures(Numbered(Art.Avatars, Art.Avatar), 120),
            Pictures([.. Numbered(Art.Arenas, Art.ArenaBadge), .. Numbered(Art.Leagues, Art.LeagueBadge)], 108),
            Grid(4, 12, Numbered(Art.Banners, Art.Banner).Select(banner => new Image(banner).Sized(448, 112))))),
    ];

    /// <summary>
    /// The content comes as a function so that its nodes and rigs are made after the empty game
    /// exists. The with expression changes the screen size on a copy, and the caller's setup stays
    /// as it was.
    /// </summary>
    private static Stop Sheet(string name, Func<Node> content) => new(name, setup =>
    {
        var game = Playtest.Empty(setup with { ScreenSize = new(1920, 1080) });
        game.Show(Group(new Box(Palette.Edge).Fill(), content()).Fill());
        return game;
    });

    private static Node Of(Character character) =>
        Grid(3, 10, [.. Strips(character.Figure()), Looks(character)]).Scaled(0.87f);

    /// <summary>
    /// Skins count from 0, unlike the pictures that Numbered yields.
    /// </summary>
    private static Node Looks(Character character) => Pictures(
        [.. Enumerable.Range(0, character.SkinCount).Select(skin => character.Figure(skin).Still()),
            character.Portrait(), character.Icon()],
        FrameSize);

    private static Node PropStrips() => Grid(3, 40,
    [
        .. new[] { Props.Chest(ChestType.SmallBox), Props.Chest(ChestType.MegaBox),
            Props.Piggy, Props.MachineGun }.SelectMany(Strips),
        Row(0, Props.EventBox.Skins.Select(skin => new Rig(Props.EventBox) { Skin = skin.Name }.Sized(150))
            .Append(new Rig(Props.Chest(ChestType.BigBox)).Sized(150))),
    ]);

    /// <summary>
    /// Eight copies of the pose at the end of "aim", with the crosshair 10 units from the aim
    /// origin at steps of 45 degrees: the fourth copy points to 135. The heroes and the turret must
    /// all have a bone named "crosshair", or the assignment fails on null.
    /// </summary>
    private static Node Aiming() => Grid(2, 24, Cast.Heroes.Append(Cast.Turret).Select(character => Row(4,
        Enumerable.Range(0, 8).Select(eighth => Frozen(character.Figure(), "aim", 1).Set(rig =>
            rig.FindBone("crosshair")!.Position = Character.AimOrigin + Maths.Direction(eighth * 45) * 10)))));

    private static Node MenuHeroes()
    {
        // One hero is made per reaction, so Cast.Playable needs at least eight entries.
        // InvisibleHero starts 0.6 seconds after its reaction runs, shortly before the sheet's
        // settle time of 0.75 is over.
        Action<HeroController>[] reactions =
        [
            hero => hero.PlaySelectedAnimation(), hero => hero.PlayIdle2Animation(), hero => hero.PlayReadyAnimation(isMe: true),
            hero => hero.PlayPortalAnimation(), hero => hero.PlayHappyAnimation(true), hero => hero.PlaySadAnimation(true),
            hero => hero.After(0.6f, hero.InvisibleHero), hero => hero.resultShadow.Set(TeamUpPlayAgainValue.Accept),
        ];
        return Group(reactions.Select((react, i) =>
        {
            // Four heroes to a row: x runs over -690, -230, 230 and 690, and y is 0 for the first
            // row and -480 for the second.
            var hero = new HeroController(Cast.Playable[i], skinId: 0, height: 380).At(i % 4 * 460 - 690, i / 4 * -480);
            hero.resultShadow.Init();
            // At this point the hero is not in the group yet, so the reaction is put off even
            // though its delay is 0.
            hero.CallLater(() => react(hero), 0);
            return hero;
        }));
    }

    /// <summary>
    /// The shares are 0.12, 0.32, 0.52, 0.72 and 0.92, so a strip spreads evenly over the animation
    /// and avoids its very first and last instants.
    /// </summary>
    private static IEnumerable<Node> Strips(Figure figure) => figure.Animations.Select(animation => Column(0,
        Kit.Text(animation.Name, 23),
        Row(8, Enumerable.Range(0, FramesInStrip).Select(frame => Frozen(figure, animation.Name, (frame + 0.6f) / FramesInStrip)))
            .Unmirrored()));

    /// <summary>
    /// Share is a part of the animation's length: 0.32 of a 2 second animation advances the rig by
    /// 0.64 seconds. The time scale then drops to 0, so the frame holds while the stop settles. The
    /// figure must know the animation's name.
    /// </summary>
    private static Rig Frozen(Figure figure, string animation, float share)
    {
        var rig = new Rig(figure).Sized(FrameSize);
        rig.Advance(rig.Play(animation).Animation!.Duration * share);
        rig.TimeScale = 0;
        return rig;
    }

    /// <summary>
    /// Numbers run from 1 up to and including count.
    /// </summary>
    private static IEnumerable<Picture> Numbered(int count, Func<int, Picture> picture) =>
        Enumerable.Range(1, count).Select(picture);

    private static Node Pictures(IEnumerable<Picture> pictures, float size) =>
        Row(8, pictures.Select(picture => Kit.Image(picture, size)));
}
