/*
 * Draws three small SVG pictures for the bench and adds them to the 'base' package; the sheet
 * itself is exported too.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { picture, rect, sheetFor } from '../pictures';
import { COLOR } from '../skin';

/**
 * Later rectangles cover earlier ones and leave rims. Each corner radius shrinks by the same
 * amount as the inset grows (1, 3, 7 against 28, 26, 22), which keeps the rims even around
 * corners.
 */
export const sheet = sheetFor('bench', {
  socket: [
    picture(
      96,
      96,
      `${rect([1, 1, 94, 94, 28], COLOR.ink)}${rect([3, 3, 90, 90, 26], '#8a6a45')}${rect([7, 7, 82, 82, 22], '#1c1424')}`,
    ),
    34,
  ],
  slip: [picture(48, 44, `${rect([0, 0, 48, 44, 12], '#8a6a45')}${rect([2, 2, 44, 40, 10], '#f3e2bd')}`), 14],
  /** Three ways that join in one. */
  funnel: [
    picture(
      460,
      44,
      `<path d="M6 44V36q0-10 10-10H444q10 0 10 10v8M230 44V6m-10 10 10-11 10 11" fill="none" stroke="#b08a52" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`,
    ),
  ],
});

const benchPictures: PackageForm = { name: 'base', items: sheet.images };
export default benchPictures;
