/*
 * The rune sprint's task row, named by the usual stem pattern.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomSprintRuneTask extends bound(SprintTaskRow, 'ui://petSprint/CustomSprintRuneTask') {}
