namespace Roriv.Game.Unused;

/// <summary>The three effects of a battle's result, for the events of a clip to play.</summary>
public sealed class PsEvent(ParticleEffect VictoryPS, ParticleEffect DefeatPs, ParticleEffect DrawPs) : Component
{
    public void PlayVictoryPS() => VictoryPS.Play();

    public void PlayDefeatPs() => DefeatPs.Play();

    public void PlayDrawPs() => DrawPs.Play();

    protected override Node Build()
    {
        VictoryPS.PlaysWhenEnabled = DefeatPs.PlaysWhenEnabled = DrawPs.PlaysWhenEnabled = false;
        return new Node().Holding(VictoryPS, DefeatPs, DrawPs);
    }
}
