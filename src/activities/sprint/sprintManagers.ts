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

let managers: readonly (typeof SprintManager)[] | undefined;

/** Made at the first call, since the members may still be loading when this module is. */
function allManagers(): readonly (typeof SprintManager)[] {
  managers ??= [
    mgrPetSprint,
    mgrSprintBaoshi,
    mgrSprintRune,
    mgrSprintTreasure,
    mgrSprintSkin1,
    mgrSprintWuhun,
    mgrSprintXuejing,
    mgrSprintSkin2,
  ];
  return managers;
}

export function sprintManagerOfActivity(activityId: number): typeof SprintManager | undefined {
  return allManagers().find(({ sprint }) => sprint.activityId === activityId);
}

/** For a row of `pay_db`. */
export function sprintManagerOfCategory(category: PAY_CATEGORY): typeof SprintManager | undefined {
  return allManagers().find(({ sprint }) => sprint.payCategory === category);
}

/** For a sprint's panel or one of its rows. */
export function sprintManagerOfView(viewName: string): typeof SprintManager {
  return allManagers().find(({ sprint }) =>
    [sprint.panel, sprint.taskRow, sprint.giftRow].includes(viewName),
  )!;
}
