/*
 * Switches two effect nodes, handed in by whoever creates the component, on and off independently
 * of each other, while Build puts both under one node.
 */
namespace Roriv.Game.Tutorials;

/// <summary>The two effects of the first tutorial battle's scene.</summary>
public sealed class TutorialEnvironment(Node heroParticle, Node lightParticle) : Component
{
    public void ShowHeroParticle() => heroParticle.SetActive(true);

    public void HideHeroParticle() => heroParticle.SetActive(false);

    public void ShowLightParticle() => lightParticle.SetActive(true);

    public void HideLightParticle() => lightParticle.SetActive(false);

    protected override Node Build() => Group(heroParticle, lightParticle);
}
