import type { PAY_CATEGORY } from '../../config/Const';
import { mgrPetSprint } from './members/mgrPetSprint';
import { mgrSprintBaoshi } from './members/mgrSprintBaoshi';
import { mgrSprintRune } from './members/mgrSprintRune';
import { mgrSprintSkin1 } from './members/mgrSprintSkin1';
import { mgrSprintSkin2 } from './members/mgrSprintSkin2';
import { mgrSprintTreasure } from './members/mgrSprintTreasure';
import { mgrSprintWuhun } from './members/mgrSprintWuhun';
import { mgrSprintXuejing } from './members/mgrSprintXuejing';
import type { SprintManager } from './SprintManager';
import type { SprintKey } from './sprints';

let managers: Readonly<Record<SprintKey, typeof SprintManager>> | undefined;

/** The list is made at the first call, since its classes may still be loading when this module is. */
function allManagers(): readonly (typeof SprintManager)[] {
  managers ??= {
    mgrPetSprint,
    mgrSprintBaoshi,
    mgrSprintRune,
    mgrSprintTreasure,
    mgrSprintSkin1,
    mgrSprintWuhun,
    mgrSprintXuejing,
    mgrSprintSkin2,
  };
  return Object.values(managers);
}

export function sprintManagerOfActivity(activityId: number): typeof SprintManager | undefined {
  return allManagers().find(({ sprint }) => sprint.activityId === activityId);
}

export function sprintManagerOfCategory(category: PAY_CATEGORY): typeof SprintManager | undefined {
  return allManagers().find(({ sprint }) => sprint.payCategory === category);
}

/** Finds the sprint of a panel, or of a row on it. */
export function sprintManagerOfView(viewName: string): typeof SprintManager {
  return allManagers().find(({ sprint }) =>
    [sprint.panel, sprint.taskRow, sprint.giftRow].includes(viewName),
  )!;
}
