#pragma once

class Application;

// Shows the port to somebody who looks around in it. It goes when the game itself begins to stand here.
bool VisitPort(Application& app);
