/*
 * Lays out one hint dialog: a gold name above a description area 210 high.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { article, dialog, paragraph } from '../kit';
import { COLOR } from '../skin';

/**
 * Addresses into this package use panelRuneExtraction, not the constant's name.
 */
const entryDesc: PackageForm = {
  name: 'panelRuneExtraction',
  items: [
    dialog({ name: 'PanelEntryDesc', hint: true }, [
      paragraph('CC_labelName', '', 1, { fontSize: 34, color: COLOR.gold }),
      article('CC_labelDesc', '', { height: 210 }),
    ]),
  ],
};
export default entryDesc;
