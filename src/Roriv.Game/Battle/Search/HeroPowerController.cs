namespace Roriv.Game.Battle;

/// <summary>One number for a hero's strength. A click can open the six levels that it is made of.</summary>
public sealed class HeroPowerController(float height = 48) : Component
{
    private const float ShowSeconds = 5;
    private const float PanelWidth = 280;

    private readonly Label scoreText = Kit.Title("0", Math.Max(20, height * 0.6f)).Named("Power");
    private readonly Node contents = Grid(columns: 3, gap: 8);
    private Button button = null!;

    /// <summary>For a widget near the top of the screen.</summary>
    public bool OpensDownwards { get; init; }

    /// <summary>The details are open.</summary>
    public bool contentsShow { get; private set; }

    /// <summary>The position index puts the details above the widget (0), to its right (1) or to its left (2).</summary>
    public void Initial(HeroPowerLevels levels, bool hasDetailsPage = false, int contentsPositionIndex = 0)
    {
        Node.CatchesPointer = button.Enabled = hasDetailsPage;
        CloseDetails();
        contents.X = contentsPositionIndex switch { 1 => 110, 2 => -110 - PanelWidth, _ => contents.X };
        scoreText.Text = $"{levels.GetHeroPower()}";
        if (!hasDetailsPage)
            return;
        contents.DestroyChildren();
        contents.Holding(levels.All.Select((level, place) => new HeroPowerItem(
            levels.heroId, place == 0 ? HeroPowerItem.Hero : place, level, levels.hasLevelup.ElementAtOrDefault(place))));
    }

    public void Click()
    {
        if (contentsShow)
            CloseDetails();
        else
            OpenDetails();
    }

    public void CloseDetails()
    {
        if (!contentsShow)
            return;
        contentsShow = false;
        CancelCall(CloseDetails);
        contents.KillTweens();
        contents.FadeTo(0, 0.12f).OnComplete(() => contents.SetActive(false));
    }

    protected override Node Build()
    {
        contents.Padded(12).With(Kit.PanelGround()).Pin(OpensDownwards ? Anchor.Bottom : Anchor.Top)
            .Pivoted(OpensDownwards ? Anchor.TopLeft : Anchor.BottomLeft).At(-PanelWidth / 2, 0)
            .Sorted(SortingLayer.Page, order: 5).Hidden().Named("PowerDetails");
        var view = Kit.Pill(height, Kit.Icon("power", height * 0.8f), scoreText, contents);
        button = Kit.Pressable(view, Click);
        button.Enabled = false;
        return view.Named(nameof(HeroPowerController));
    }

    private void OpenDetails()
    {
        var shared = Runtime.Local<Shared>();
        if (shared.Opened is { Exists: true } other)
            other.CloseDetails();
        shared.Opened = this;
        contentsShow = true;
        CallLater(CloseDetails, ShowSeconds);
        contents.KillTweens();
        var gap = OpensDownwards ? -16 : 10;
        contents.Faded(0).At(contents.X, -gap).SetActive(true);
        contents.FadeTo(1, 0.15f);
        contents.MoveYTo(gap, 0.25f).Eased(Ease.OutBack);
    }

    private sealed class Shared
    {
        public HeroPowerController? Opened;
    }
}
