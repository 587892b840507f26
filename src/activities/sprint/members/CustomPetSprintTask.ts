/*
 * Gives the shared task row its pet sprint layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomPetSprintTask extends bound(SprintTaskRow, 'ui://petSprint/CustomPetSprintTask') {}
