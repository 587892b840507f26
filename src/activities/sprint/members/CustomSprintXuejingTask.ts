/*
 * The xuejing sprint's task row, whose behaviour is all inherited.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomSprintXuejingTask extends bound(SprintTaskRow, 'ui://petSprint/CustomSprintXuejingTask') {}
