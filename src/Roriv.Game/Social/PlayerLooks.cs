namespace Roriv.Game.Social;

/// <summary>How other players are shown, wherever they are listed.</summary>
public static class PlayerLooks
{
    /// <summary>Writes a name, in the colours of its owner's battle pass.</summary>
    public static void ShowName(this Label label, MetaDataModel card)
    {
        label.Text = card.Name;
        NameGradient.instance.Remove(label);
        NameGradient.instance.Add(label, card.GetBattlePassSubscriptionType());
    }

    /// <summary>"Online", "Busy" or "Offline", in its colour.</summary>
    public static void ShowPresence(this Label label, OnlineState state) => (label.Phrase, label.Color) = state switch
    {
        { IsOnline: false } => (Strings.Entry("UI", "Offline"), Palette.Lilac),
        { IsInMenu: true } => (Strings.Entry("UI", "Online"), Palette.Pistachio.Light),
        _ => (Strings.Entry("UI", "Busy"), Palette.Saffron.Light),
    };
}

/// <summary>The face of the hero that a player last chose. With a presence, it has a dot and greys when offline.</summary>
public sealed class HeroPortrait(float size) : Component
{
    private readonly Image icon = new();
    private readonly Box onlineState = new(Palette.Slate, Box.Round) { Edge = Palette.Night, EdgeWidth = 3 };
    private Node heroBack = null!;

    public void Show(int heroId, OnlineState? state = null)
    {
        icon.Picture = VisualDataMenu.Instance.HeroesData.GetHeroIcon(heroId);
        heroBack.Grey = state is { IsOnline: false } ? 0.85f : 0;
        onlineState.SetActive(state is not null);
        onlineState.Fill = state switch
        {
            { IsOnline: true, IsInMenu: true } => Palette.Pistachio,
            { IsOnline: true } => Palette.Saffron,
            _ => Palette.Slate,
        };
    }

    protected override Node Build() => Group(
        heroBack = Kit.Frame(Palette.Sky, icon, size),
        onlineState.Sized(18 + size / 8).Pin(Anchor.BottomRight, -5, -3).Mirrored()).Sized(size);
}
