/*
 * Tweens two sub-pages past each other, after ClanPage.ShowSubPage has already hidden the one and
 * shown the other.
 */
namespace Roriv.Game.Clans;

/// <summary>The vertical slide between two sub-pages. The one that goes is still seen, but takes no clicks.</summary>
internal static class ClanSubPagesAnimationController
{
    private const float animateDuration = 0.35f;
    private const float Gap = 40;

    public static void NextPage(Page current, Page next) => Slide(current, next, upwards: 1);

    public static void BackToPrevious(Page current, Page previous) => Slide(current, previous, upwards: -1);

    public static void RestToShowPosition(Page page)
    {
        page.Node.KillTweens();
        (page.Node.Y, page.Node.IgnoresPointer) = (0, false);
    }

    private static void Slide(Page going, Page coming, int upwards)
    {
        // With a height of 1000, NextPage sends the old page from 0 to 1040 and brings the new one
        // from -1040 to 0; BackToPrevious swaps the signs.
        var way = upwards * (going.Node.Size.Y + Gap);
        // ShowSubPage has just switched this page off, so it must be on again until the slide
        // ends.
        going.Root.SetActive(going.Node.IgnoresPointer = true);
        going.Node.MoveYTo(way, animateDuration).Eased(Ease.OutQuad).OnComplete(() => going.Root.SetActive(false));
        coming.Node.Y = -way;
        coming.Node.MoveYTo(0, animateDuration).Eased(Ease.OutQuad);
    }
}
