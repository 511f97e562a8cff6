namespace Roriv.Game.Battle;

/// <summary>A number or badge that springs from a participant, drifts up and returns to its pool.</summary>
/// <param name="name">The tag of its pool.</param>
/// <param name="face">A label shows the amount; a badge has none.</param>
public sealed class Damage(string name, Graphic face) : Component, IPooledObject
{
    private const float Seconds = 1.2f;
    private const float UnitsPerCell = 100;
    private const int Rows = 3;
    private const float RowHeight = 0.45f;
    private const float MinorSize = 0.5f, MinorAlpha = 0.65f;

    private static readonly Curve Opacity = new((0, 1), (0.7f, 1), (0.9f, 0));
    private static readonly Curve Pop = new((0, 0.5f), (0.08f, 1.35f, Ease.OutQuad), (0.22f, 1));

    private Vector2 start;
    private Vector2 drift;
    private float age;

    /// <summary>The player neither dealt nor took it, so it is small and faint, and lies under the bars.</summary>
    public bool IsMinor { get; private set; }

    private float Size => IsMinor ? MinorSize : 1;

    /// <param name="number">Counts a participant's numbers, so that those of one burst take different places.</param>
    public void Show(Vector2 localPosition, int amount, int number, bool isMinor)
    {
        if (face is Label label)
            label.Text = $"{amount}";

        // To his left and right in turn, where they hide neither his face nor his health.
        var (side, row) = (number % 2 == 0 ? 1 : -1, number / 2 % Rows);
        IsMinor = isMinor;
        drift = new Vector2(side * Chance.Range(0.3f, 0.7f), 0.75f) * Size;
        (start, age) = (localPosition + new Vector2(side * 0.8f, -row * RowHeight * Size), 0);
        Node.SetParent(BattleManager.Instance.damageParent);
        Node.Sorted(SortingLayer.Hud, isMinor ? -1 : 20);
        Node.Rotation = -10 * drift.X;
        Node.SetActive(true);
        Place();
    }

    protected override Node Build() => Group(Canvas.InWorld(UnitsPerCell).Holding(face)).Named(name);

    protected override void OnFrame()
    {
        age += Clock.DeltaTime;
        Place();
        if (age >= Seconds)
            Node.SetActive(false);
    }

    protected override void OnDisabled() => ObjectPooling.AddToPool(name, this);

    private void Place()
    {
        var left = 1 - Maths.Clamp01(age / Seconds);
        Node.Position = start + drift * (1 - left * left * left);
        Node.Scale = new(Pop.At(age) * Size);
        Node.Alpha = Opacity.At(age) * (IsMinor ? MinorAlpha : 1);
    }
}

/// <summary>The pools of the numbers and badges.</summary>
public sealed class DamageData
{
    public const string Plain = "Damage", Critical = "CriticalDamage", Heal = "Heal", Blocker = "DamageBlocker";

    /// <summary>What the player takes is red, to tell it in a brawl from what he deals.</summary>
    public const string Own = "OwnDamage";

    public readonly List<ObjectPooling.Pool> damages =
    [
        Pool(Plain, () => Kit.Title("", 48).Tinted(Color.White)),
        Pool(Own, () => Kit.Title("", 48).Tinted(Palette.Pomegranate.Light)),
        Pool(Critical, () => Kit.Title("", 60).Tinted(Palette.Saffron)),
        Pool(Heal, () => Kit.Title("", 44).Tinted(Palette.Pistachio.Light)),
        Pool(Blocker, () => Kit.Image(Picture.Load("battle/fx/blocked"), 80)),
    ];

    private static ObjectPooling.Pool Pool(string tag, Func<Graphic> face) => new(tag, () => new Damage(tag, face()), size: 10);
}
