using Roriv.Game.Clans.Emblems;

namespace Roriv.Game.Battle;

/// <summary>The card of one player of the coming battle. It comes to rest on its parent's middle.</summary>
public sealed class MatchPlayer(bool facesLeft) : Component
{
    private const float SlideSeconds = 0.6f;

    private readonly Image frame = Layer("card-fill");
    private readonly Node figure = Group().At(0, -98);
    private readonly Node avatar = Group().Sized(64).Clipped(14);
    private readonly Node banner = Group().Sized(228, 60).At(0, -154).Clipped().Faded(0.8f);
    private readonly Label name = Kit.Title("", 34).Verbatim().Sized(212, 52).At(0, -154).Named("PlayerName");
    private readonly PlayerClanDataSet playerClanDataSet = new();
    private readonly HeroPowerController heroPowerController = new(height: 48);
    private readonly Node medals = Row(gap: 8).At(0, -304);
    private readonly ParticleEffect light = new("battle/fx/twinkle", "battle/fx/star8")
    {
        PlaysWhenEnabled = false,
        Burst = 22,
        Area = new(200, 480),
        Speed = (60, 260),
        Size = (20, 52),
        Lifetime = (0.5f, 1),
        Spin = (-180, 180),
        Colors = [Palette.Cream, Palette.Saffron.Light],
    };

    public Color color
    {
        get => frame.Color;
        set => frame.Color = value;
    }

    /// <summary>One of the pictures that a card is stacked from.</summary>
    public static Image Layer(string picture) => new Image(Picture.Load($"menu/match/{picture}")).Sized(264, 604);

    /// <summary>The player's own card is in its place from the start.</summary>
    public void ShowAsOwn(MatchMakePlayer player)
    {
        Fill(player);
        name.Color = Palette.Saffron.Light;
        Node.At(0, 0).Faded(1).Add(Kit.Badge(Kit.Title(Strings.Entry("UI", "YourCard"), 24), Kit.Card(Box.Round)).At(0, 304));
        CoverVacancy();
    }

    public void SlideIn(MatchMakePlayer player)
    {
        AudioManager.Sfx("SFX_Fading_Bubble_Background");
        Fill(player);
        Node.FadeTo(1, SlideSeconds);
        Node.MoveTo(Vector2.Zero, SlideSeconds).Eased(Ease.OutCubic).OnComplete(CoverVacancy);
    }

    public void Reveal(MatchMakePlayer player)
    {
        SlideIn(player);
        light.Play();
    }

    protected override Node Build() => Group(
        frame,
        Layer("card-lines"),
        Group(avatar).Sized(72).At(0, 216).With(new Box(Palette.Night, 18)),
        figure,
        banner,
        name,
        Column(gap: 2, playerClanDataSet, heroPowerController).At(0, -232),
        medals,
        light);

    private void CoverVacancy() => Node.Parent?.Children[0].SetActive(false);

    private void Fill(MatchMakePlayer player)
    {
        var metadata = player.playerMetaData;
        name.Text = metadata.Name;
        NameGradient.instance.Add(name, metadata.GetBattlePassSubscriptionType());
        if (Cast.Hero(player.heroId) is { } hero)
            ShowFigure(hero.Figure(player.skinId));
        ShowPictures(metadata);
        var deck = Enumerable.Range(0, MetaDataModel.MedalSlots).Select(metadata.GetMedal);
        medals.Refill(deck.Where(medal => medal.id != ""), Medal);
        playerClanDataSet.SetClan(metadata);
        heroPowerController.Initial(HeroPowerLevels.Of(player.heroId, player.heroLevel, player.itemLevels));
    }

    private void ShowFigure(Figure hero)
    {
        figure.Scale = new(facesLeft ? -1 : 1, 1);
        figure.Add(Rig.InWorld(hero, hero.Artwork.Frame.Height / 256)).Play("menu_idle", loop: true);
    }

    private void ShowPictures(MetaDataModel metadata)
    {
        var (avatars, banners) = (Data.Instance.AvatarsData, Data.Instance.BannersData);
        var hasAvatar = avatars.Avatars.Exists(entry => entry.ID == metadata.GetAvatarId());
        avatar.Parent!.SetActive(hasAvatar);
        if (hasAvatar)
            avatars.InstantiateAvatar(metadata.GetAvatarId(), avatar);
        banners.InstantiateBanner((banners.GetBanner(metadata.GetBannerId()) ?? banners.Banners[0]).ID, banner);
    }

    private static Node Medal((string Id, int Level) medal)
    {
        var holder = Group().Sized(62);
        VisualDataMenu.Instance.achievements.CloneMedal(medal.Id, medal.Level, holder);
        return holder;
    }
}
