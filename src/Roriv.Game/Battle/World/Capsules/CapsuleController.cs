namespace Roriv.Game.Battle;

/// <summary>The capsule of each side, by <see cref="PlayerType"/>.</summary>
public sealed class CapsuleData
{
    public readonly Func<CapsuleController>[] capsules =
    [
        () => new("self", Palette.Saffron.Base),
        () => new("teammate", Palette.Turquoise.Base),
        () => new("enemy", Palette.Pomegranate.Base),
    ];
}

/// <summary>The glass bud in which a downed hero waits for a teammate.</summary>
public sealed class CapsuleController(string side, Color color) : Component
{
    private const float _deactiveAfterDelay = 0.4f;

    private readonly CapsuleReviveRangeItemController capsuleReviveRangeItemController = new(color);
    private readonly RefMaker<CoroutineController> _deadCoro = new();
    private Node bud = null!;

    public bool capsuleState { get; private set; }

    public void Init(PlayerManager playerManager)
    {
        Activity(false);
        playerManager.OnCapsule += OnCapsule;
        playerManager.OnAlive += OnAlive;
        playerManager.OnDeath += OnDead;
    }

    public void Activity(bool active) => Node.SetActive(active);

    /// <summary>The two halves stand a hair behind and before the hero, so that he lies between them.</summary>
    protected override Node Build() => Group(
        capsuleReviveRangeItemController,
        bud = Group(
            FieldArt.Sprite($"items/capsule-{side}-back", 1.25f).At(0, 0.01f).Standing(),
            FieldArt.Sprite($"items/capsule-{side}-front", 1.25f).At(0, -0.01f).Standing())).InColor();

    private void OnCapsule(PlayerCapsuleEvent capsuleEvent)
    {
        if (capsuleState)
            return;

        capsuleState = true;
        _deadCoro.Ref(this).Stop();
        Activity(true);
        bud.KillTweens();
        (bud.Scale, bud.Alpha) = (new(0.4f), 1);
        bud.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
        capsuleReviveRangeItemController.ToAlpha(1);
    }

    private void OnAlive(bool reAlive)
    {
        if (Open())
            Activity(false);
    }

    private void OnDead()
    {
        if (!Open())
            return;

        bud.ScaleTo(1.3f, _deactiveAfterDelay).With(bud.FadeTo(0, _deactiveAfterDelay));
        _deadCoro.Ref(this).Restart(Vanish());
    }

    private IEnumerator<Wait> Vanish()
    {
        yield return Wait.Seconds(_deactiveAfterDelay);
        Activity(false);
    }

    /// <summary>False when there was no capsule.</summary>
    private bool Open()
    {
        if (!capsuleState)
            return false;

        capsuleState = false;
        capsuleReviveRangeItemController.ToAlpha(0);
        return true;
    }
}

/// <summary>The ring inside which a teammate can revive.</summary>
public sealed class CapsuleReviveRangeItemController(Color color) : Component
{
    private const float _fadeDuration = 0.3f;

    public void ToAlpha(float alpha)
    {
        Node.KillTweens();
        Node.FadeTo(alpha, _fadeDuration);
    }

    protected override Node Build() =>
        Group(FieldArt.Sprite("items/revive-ring", 1.15f).Tinted(color).With(new Spin(12)))
            .Faded(0).Sorted(SortingLayer.Floor, 4);
}
