/*
 * Shows skin2 sprint tasks with the shared task row's logic.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomSprintSkin2Task extends bound(SprintTaskRow, 'ui://petSprint/CustomSprintSkin2Task') {}
