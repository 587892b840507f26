import { bound, view } from '../../ui/view';
import { LightDialog } from './LightDialog';

@view
export class PanelUserInfoGuide extends bound(LightDialog, 'ui://playerInfo/PanelUserInfoGuide') {}
