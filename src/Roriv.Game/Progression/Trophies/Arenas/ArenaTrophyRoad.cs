using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Trophies.Arenas;

/// <summary>An arena's little stage on the road. The player's own is lit, once its arrival has been celebrated.</summary>
public sealed class ArenaTrophyRoad(ArenaDataClass arenaData, bool isCurrentArena, bool openNewArenaState) : Component
{
    internal static readonly Color LockedColor = new(0.5f, 0.5f, 0.5f);

    private Animator arenaTrophyRoadAnimator = null!;

    private bool AwaitsOpening => isCurrentArena && openNewArenaState;

    protected override Node Build()
    {
        var isAhead = Data.Instance.STrophyRoad.TrophyRoadData.Arena < arenaData.arenaIndex;
        var arenaImage = new Image(arenaData.arenaIconSprite).Sized(304, 320).At(0, 20)
            .Tinted(isAhead || AwaitsOpening ? LockedColor : Color.White);
        var arenaLight = Sparkle.Halo(Palette.Turquoise, 560).Set(light => light.SetActive(isCurrentArena && !AwaitsOpening));
        var arenaName = Kit.Title(arenaData.Name, 26).WideBetween(0, 200);
        var burst = Sparkle.Burst(Palette.Turquoise, count: 60, atOnce: false);

        arenaTrophyRoadAnimator = new Animator(new Clip("OpenNewArenaAnimation")
            .Rotation(arenaImage, (0, 0), (0.1f, 4), (0.2f, -4), (0.3f, 6), (0.4f, -6), (0.5f, 0))
            .Scale(arenaImage, (0, 1), (0.5f, 0.85f), (0.7f, 1.3f, Ease.OutBack), (1.2f, 1, Ease.InOutSine))
            .At(0.5f, () =>
            {
                arenaImage.Color = Color.White;
                arenaLight.SetActive(true);
                burst.Play();
                AudioManager.Sfx("SFX_RankLevelUp");
            })
            .At(1.2f, () => EventManager.Instance.SendGlobalEvent("EndOfOpenNewArenaAnimationEvent")));

        var plate = isAhead
            ? RoadParts.Tag(Palette.Violet, 52, arenaName.Tinted(Palette.Lilac))
            : Kit.Ribbon(arenaName, Palette.Turquoise, 52);
        return Group(arenaLight, arenaImage, plate.At(0, -148), burst).With(arenaTrophyRoadAnimator);
    }

    protected override void OnCreated()
    {
        if (AwaitsOpening)
            this.Listen("PlayOpenNewArenaAnimation", () => arenaTrophyRoadAnimator.Play("OpenNewArenaAnimation"));
    }
}

/// <summary>An arena's badge on the bar, over the trophies at which it begins.</summary>
public sealed class ArenaMileStoneTrophyRoad(ArenaDataClass arenaData) : Component
{
    protected override Node Build()
    {
        var start = Data.Instance.SCaches.ArenaData[arenaData.arenaIndex].startArenaTrophy;
        var isReached = start <= Data.Instance.STrophyRoad.TrophyRoadData.Trophy;
        return Group(
            Kit.Image(arenaData.arenaTrophyRoadButtonSprite, 100).Tinted(isReached ? Color.White : ArenaTrophyRoad.LockedColor),
            SlicerTrophyRoad.TrophyCount(Kit.Title($"{start}", 32).Tinted(isReached ? Palette.Saffron.Light : Palette.Lilac)));
    }
}
