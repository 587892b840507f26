import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { DIALOG_WIDTH, dialog, grid, note, nothing } from './kit';
import { layers } from './layout';

/** Its view makes it as high as its rows need. */
export const bonusDialog = (name: string, title: string, rule: string, empty: string): ComponentForm =>
  dialog({ name, title, hint: true, height: 420 }, [
    layers(
      [
        grid('CC_list', 'ui://panelRoleAttributeDetail/CustomAttributeDetailItem', {
          width: DIALOG_WIDTH - 16,
        }),
        nothing('CC_nodeEmpty', empty),
      ],
      { height: undefined },
    ),
    note('', rule),
  ]);
