import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

/** No screen shows it. */
@view
export class CustomChessCardAmountPreview extends bound(
  CustomComponentBase,
  'ui://shop/CustomChessCardAmountPreview',
  {
    CC_labelAmount: GTextField,
    CC_loaderQuality: GLoader,
  },
) {}
