// All that the game is made of, whichever host runs it. The host then loads the scene "start".
import '../battle/registry/_ActorClassRegister';
import './boot/main';
import './boot/start';
