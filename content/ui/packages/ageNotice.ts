/*
 * Declares the age notice, a scroll of text with one button, as part of the 'base' package.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { article, button, dialog } from '../kit';

const ageNotice: PackageForm = {
  name: 'base',
  items: [
    dialog({ name: 'PanelAge', title: '适龄提示' }, [
      article('cc_labeContent', '', { height: 460 }),
      button('cc_button1', '知道了'),
    ]),
  ],
};
export default ageNotice;
