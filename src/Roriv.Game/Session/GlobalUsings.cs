global using Roriv.Engine.Drawing;
global using Roriv.Engine.Languages;
global using Roriv.Game.Messages;
global using Roriv.Game.Session;
global using Roriv.Game.Session.Catalogues;
global using Roriv.Game.Session.Models;
global using Roriv.Game.Session.Stores;
global using Roriv.Rules.Answers;
global using Roriv.Rules.Datagrams;
global using Roriv.Rules.Events;
global using Roriv.Rules.Grid;
global using Roriv.Rules.Join;
global using Roriv.Rules.Limits;
global using Roriv.Rules.Modes;
global using Roriv.Rules.Results;
global using Roriv.Rules.Signalling;
global using Roriv.Rules.Status;

// For the records that share their name with a folder or a screen: Models.Shop, Models.MatchMake.
global using Models = Roriv.Game.Session.Models;
