import { bound, view } from '../../ui/view';
import { LightDialog } from './LightDialog';

@view
export class PanelUserInfoGuideWechat extends bound(
  LightDialog,
  'ui://playerInfo/PanelUserInfoGuideWechat',
) {}
