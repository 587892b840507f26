/*
 * Gives the shared volume slider its own layout from the `gameSetting` package.
 */
import { bound, view } from '../../ui/view';
import { VolumeSliderBase } from '../../ui/views/VolumeSliderBase';

@view
export class CustomGameSetttingSlider extends bound(
  VolumeSliderBase,
  'ui://gameSetting/CustomGameSetttingSlider',
) {}
