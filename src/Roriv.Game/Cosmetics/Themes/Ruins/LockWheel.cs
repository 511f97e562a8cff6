namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>One wheel of the lock: a strip of digits, with an arrow above and below.</summary>
public sealed class LockWheel(int CorrectValue) : Component
{
    private const float ItemHeight = 80, Speed = 22;

    public Action? OnValueChange;

    private readonly Figure drawing = Toys.Figure("lock-wheel");

    /// <summary>It has a further digit at each end, so that it can roll past 0 and 9 before it jumps.</summary>
    private readonly Node content = Group(Enumerable.Range(-2, 14).Select(Digit));

    private int currentNumber;
    private bool moving;

    public bool IsCorrect() => currentNumber == CorrectValue;

    public void Up() => Turn(-1);

    public void Down() => Turn(1);

    protected override Node Build() => Group(
        Part("drum"), Group(content).Sized(104, 168).Clipped(), Part("shade"), Part("frame"),
        Arrow("up", 142, Up).Named("Up"), Arrow("down", -142, Down).Named("Down")).Sized(168, 344);

    /// <summary>Hiding ends a move halfway, and the wheel would never turn again.</summary>
    protected override void OnDisabled() => Settle();

    private static Label Digit(int row) => Kit.Text($"{(row + 10) % 10}", 72).Tinted(Palette.Night).At(0, -row * ItemHeight);

    private Image Part(string bone) => new Image(drawing.Still(bone: bone)).Fill();

    private Button Arrow(string bone, float y, Action turn) => Kit.Pressable(
        new Image(drawing.Still(Rect.Around(new(0, -y), new(140, 76)), bone)).Sized(140, 76).At(0, y), turn);

    private void Turn(int rows)
    {
        if (moving)
            return;

        var row = currentNumber + rows;
        currentNumber = (row + 10) % 10;
        AudioManager.Sfx("SFX_Toy_Ratchet");
        StartRoutine(Move(row * ItemHeight));
    }

    private IEnumerator<Wait> Move(float target)
    {
        moving = true;
        while (Math.Abs(content.Y - target) > 1)
        {
            content.Y = Maths.Lerp(content.Y, target, Clock.DeltaTime * Speed);
            yield return Wait.NextFrame;
        }

        Settle();
        OnValueChange?.Invoke();
    }

    private void Settle() => (content.Y, moving) = (currentNumber * ItemHeight, false);
}
