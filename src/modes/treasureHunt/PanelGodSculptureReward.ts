import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { RESULT_CHILDREN } from './figureResults';

/** Nothing opens it. */
@view
export class PanelGodSculptureReward extends bound(
  CustomPanelBase,
  'ui://panelSeekTreasure/PanelGodSculptureReward',
  RESULT_CHILDREN,
) {}
