/*
 * Joins the shared volume slider behaviour to its own component.
 */
import { bound, view } from '../../ui/view';
import { VolumeSliderBase } from '../../ui/views/VolumeSliderBase';

@view
export class CustomSetttingSlider extends bound(VolumeSliderBase, 'ui://setting/CustomSetttingSlider') {}
