using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Story;

/// <summary>A season's card in the archive.</summary>
public sealed class SeasonItem(BattlePassDisplayInfo info) : Component
{
    private readonly ImageDownloader thumbnail = new(new Image { Fit = ImageFit.Cover }.Fill());
    private readonly NotificationManager notificationManager = new();
    private readonly Node loading = Kit.Spinner(80);
    private Node card = null!;

    /// <summary>From 0 in the middle of the list to 1 at its ends, where it is smaller, paler and darker.</summary>
    public void SetDistance(float share)
    {
        (card.Scale, card.Alpha) = (new(1 - 0.14f * share), 1 - 0.5f * share);
        thumbnail.icon.Color = Color.Lerp(Color.White, Palette.Lilac, share);
    }

    protected override Node Build()
    {
        card = Group(
            Group(loading, thumbnail).With(Kit.Well()).Fill(14, 14, 14, 92).Clipped(16),
            Kit.Title(info.Name.AsPhrase(), 36).Sized(440, 56).Pin(Anchor.Bottom, 0, 20),
            RoadParts.Tag(Palette.Saffron, 48, Kit.Text(BattlePassData.Settings.SeasonTitle(info.battlePassId), 26))
                .Pin(Anchor.TopLeft, 24, 24).Mirrored(),
            notificationManager.Pin(Anchor.TopRight, -8, -8).Mirrored()).Fill().With(Kit.Card(26));
        return Kit.Pressable(Group(card).Sized(490, 384).Named($"Season {info.battlePassId}"), OnClick);
    }

    protected override void OnCreated()
    {
        thumbnail.Download(info.Story.ThumbnailURL, activeAfterDownload: true, isLoaded => loading.SetActive(!isLoaded));
        if (info.unlockedNewStory)
            notificationManager.ShowNew();
    }

    private void OnClick()
    {
        info.unlockedNewStory = false;
        notificationManager.Hide();
        AudioManager.Sfx("SFX_Correct_Button");
        BattlePassStoryPage.Open(info);
    }
}
