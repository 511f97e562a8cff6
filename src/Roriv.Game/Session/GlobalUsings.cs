global using Roriv.Engine.Drawing;
global using Roriv.Engine.Languages;
global using Roriv.Game.Messages;
global using Roriv.Game.Session;
global using Roriv.Game.Session.Catalogues;
global using Roriv.Game.Session.Models;
global using Roriv.Game.Session.Stores;
global using Roriv.Rules.Answers;
global using Roriv.Rules.Limits;
global using Roriv.Rules.Modes;
global using Roriv.Rules.Signalling;

// For the records that share their name with a folder or a screen: Models.Shop, Models.MatchMake.
global using Models = Roriv.Game.Session.Models;
