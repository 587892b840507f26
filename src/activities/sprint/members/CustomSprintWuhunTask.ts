/*
 * Puts the wuhun sprint's layout under the shared task row.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomSprintWuhunTask extends bound(SprintTaskRow, 'ui://petSprint/CustomSprintWuhunTask') {}
