global using Roriv.Game.Messages;
global using Roriv.Game.Session;
global using Roriv.Game.Session.Catalogues;
global using Roriv.Game.Session.Models;
global using Roriv.Game.Session.Stores;
global using Roriv.Rules.Modes;
global using Models = Roriv.Game.Session.Models;
