namespace Roriv.Game.Progression.Trophies;

// The header, which shows the arena that the road is scrolled to, and its part in celebrating a new one.
public sealed partial class TrophyRoadManager
{
    /// <summary>A mark this little right of the middle counts as passed.</summary>
    private const float ChangeArenaThreshold = 20;

    private static readonly Color LockedArenaBannerColor = new(0.5f, 0.48f, 0.62f);

    private int lastScrolledArenaIndex;

    /// <summary>From the lobby's news of a new arena until the road has scrolled to it.</summary>
    private bool openNewArenaState;

    private static ArenaDataClass LookOf(int arena) => Settings.arenaData.ElementAtOrDefault(arena) ?? Settings.arenaData[0];

    private static void ShowBanner(Image image, int arena) => (image.Picture, image.Color) =
        (LookOf(arena).arenaBannerSprite, arena > Standing.Arena ? LockedArenaBannerColor : Color.White);

    /// <summary>Begins with the arena of the first reward that waits, or else with the player's own.</summary>
    private void SetArenaData()
    {
        var waiting = Standing.TrophyRoadRewardQueue.Find(entry => !entry.claimed)?.trophyMilestone;
        var arena = Arenas.Find(range => range.startArenaTrophy <= waiting && waiting <= range.endArenaTrophy);
        lastScrolledArenaIndex = arena?.arenaIndex ?? Standing.Arena;
        bannerAnimator.Stop();
        ChangeArenaSpriteInAnimation();
        SetArenaUI(firstInit: true);
    }

    private void FindNearestArena()
    {
        var middle = trophyScroll.Offset + trophyScroll.Node.Width / 2 + ChangeArenaThreshold;
        var arena = Math.Max(0, arenaTrophyRoadMileStoneItems.FindLastIndex(mark => mark.Node.X <= middle));
        if (arena == lastScrolledArenaIndex || arenaTrophyRoadMileStoneItems.Count == 0)
            return;

        // A banner that was still fading in becomes the one that the next fades in over.
        ChangeArenaSpriteInAnimation();
        lastScrolledArenaIndex = arena;
        ShowBanner(newArenaBannerImage, arena);
        bannerAnimator.Play("ChangeSpriteAnimation");
        SetArenaUI(firstInit: false);
    }

    private void SetArenaUI(bool firstInit)
    {
        var index = lastScrolledArenaIndex;
        if (Arenas.ElementAtOrDefault(index) is not { } arena)
            return;
        foreach (var panel in arenaContentsList)
            panel.SetContent(arena.heroesInArena, isReached: index <= Standing.Arena, firstInit, openNewArenaState);
        arenaIndexText.Phrase = Strings.Entry("TrophyRoad", "ArenaIndex").With("{Index}", index + 1);
        arenaTrophyCountText.Text = $"+{arena.startArenaTrophy}";
        arenaNameText.Phrase = LookOf(index).Name;
        previousArenaObject.SetActive(index > 0);
        nextArenaObject.SetActive(index < arenaTrophyRoadMileStoneItems.Count - 1);
    }

    private void ShowHeroesRow(object? hasHeroes)
    {
        if (hasHeroes is bool isShown)
            arenaHeroRoot.Alpha = isShown ? 1 : 0;
    }

    /// <summary>The arena just left covers the header until the new one has opened on the road.</summary>
    private void ShowCelebrationCover()
    {
        trophyRoadAnimator.Stop();
        openNewArenaAnimationImage.SetActive(openNewArenaState);
        if (!openNewArenaState)
            return;
        openNewArenaAnimationImage.Picture = LookOf(Math.Max(Standing.Arena - 1, 0)).arenaBannerSprite;
        AudioManager.Sfx("SFX_SpinnerCollect");
    }

    private void ChangeArenaSpriteInAnimation() => ShowBanner(oldArenaBannerImage, lastScrolledArenaIndex);

    private void EndOfChangeToNewArenaAnimationEvent()
    {
        openNewArenaAnimationImage.SetActive(false);
        EventManager.Instance.SendGlobalEvent("OpenNewArenaHeroAnimation");
    }
}
