using Roriv.Server.Tutorials;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public TutorialRules Tutorials { get; } = Read<TutorialRules>(folder, "tutorials");
}
