namespace Roriv.Game.Clans.Emblems;

/// <summary>A whole emblem: the shield on its cloth. Only the half that changes is made anew.</summary>
public sealed class ClanCrest(float height) : Component
{
    private readonly ClanIconSetter icon = new();
    private readonly Node bannerContent = Group().Fill();
    private int lastBannerId = -1;

    public void Show(ClanInfo info)
    {
        SetBanner(info.BannerId);
        SetIcon(info.IconId);
    }

    public void SetIcon(int id) => icon.SetIcon(id);

    public void SetBanner(int id)
    {
        if (id == lastBannerId)
            return;

        lastBannerId = id;
        bannerContent.DestroyChildren();
        VisualDataMenu.Instance.ClanBannerData.InstantiateBanner(id, bannerContent);
    }

    /// <summary>The crest before a slowly turning sunburst.</summary>
    public Node InGlory() => Group(
        Kit.Glow(Palette.Saffron.Light.WithAlpha(0.3f), height * 1.35f),
        Kit.Rays(Palette.Saffron.Light.WithAlpha(0.22f), height * 1.35f),
        this).Sized(height);

    /// <summary>The crest before a sunset, across its parent's width.</summary>
    public Node InSunset() => Group(
        Group(new Image(Picture.Load("menu/boards/sunset")) { Fit = ImageFit.Cover }.Fill()).Fill(2).Clipped(20),
        new Box(Color.Clear, radius: 22) { Edge = Palette.Night, EdgeWidth = 4 }.Fill(),
        this).Tall(height + 36).FillWidth();

    protected override Node Build() =>
        Group(bannerContent, icon.Sized(height * 0.54f).At(0, height * 0.05f)).Sized(height * 5 / 6, height);
}
