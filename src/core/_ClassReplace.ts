import { Panels } from '../config/Panels';
import { MsgHandler } from './bus/MsgHandler';
import { TaskManager } from './flow/TaskManager';
import { links } from './links';

/**
 * The classes that code of both programs takes from here instead of from their modules.
 * Read the members inside functions: some of them are filled only once their own module has loaded.
 */
export const ClassReplace = Object.freeze({
  MsgHandler,
  TaskManager,
  get B_CLIENT() {
    return links.engine.B_CLIENT;
  },
  get mgrRoleSkin() {
    return links.mgrRoleSkin;
  },
});

/** Filled only where a battle is shown: a logic-only run has neither tools nor views. */
export const ClassClientReplace = Object.freeze({
  Panels,
  get CTools() {
    return links.CTools;
  },
  get ViewManager() {
    return links.ViewManager;
  },
});
