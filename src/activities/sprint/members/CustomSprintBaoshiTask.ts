/*
 * Ties the shared task row to the baoshi sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomSprintBaoshiTask extends bound(SprintTaskRow, 'ui://petSprint/CustomSprintBaoshiTask') {}
