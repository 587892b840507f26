import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { QUALITY_COLORS } from '../itemCells';
import { picture, rect, sheetFor } from '../pictures';
import { COLOR } from '../skin';

/** Lit from the middle, so that the icon stands out; the rare ones have golden corners. */
function frameOf(quality: number, [light, deep]: readonly [string, string], ornament = '') {
  const corners =
    'M5 30V20Q5 5 20 5h10M98 5h10q15 0 15 15v10M123 98v10q0 15-15 15H98M30 123H20q-15 0-15-15V98';
  return picture(
    128,
    128,
    `<radialGradient id="quality${quality}" cy="0.45" r="0.7"><stop offset="0" stop-color="${light}"/><stop offset="0.85" stop-color="${deep}"/></radialGradient>
    ${rect([0, 0, 128, 128, 20], COLOR.ink)}
    ${rect([3, 3, 122, 122, 17], light)}
    ${rect([7, 7, 114, 114, 14], deep)}
    ${rect([9, 9, 110, 110, 12], `url(#quality${quality})`, 'fill-opacity="0.7"')}
    ${quality > 4 ? `<path d="${corners}" fill="none" stroke="#fff3c8" stroke-width="6" stroke-linecap="round"/>` : ''}${ornament}`,
  );
}

/** Rays behind the icon and a golden rim, for equipment that the gods have blessed. */
const BLESSING = `<path d="M64 9l8 36 31-20-20 31 36 8-36 8 20 31-31-20-8 36-8-36-31 20 20-31-36-8 36-8-20-31 31 20z" fill="#fff3c8" fill-opacity="0.45"/>
  ${rect([5, 5, 118, 118, 16], 'none', 'stroke="#ffd24d" stroke-width="5"')}`;

export const sheet = sheetFor(
  'qualityFrames',
  Object.fromEntries(
    QUALITY_COLORS.flatMap((colors, i) => [
      [`quality_${i + 1}`, [frameOf(i + 1, colors)]],
      [`quality_${i + 1}_blessed`, [frameOf(i + 1, colors, BLESSING)]],
    ]),
  ),
);

/** The table of qualities names them. */
const qualityFrames: PackageForm = { name: 'base', items: sheet.images };
export default qualityFrames;
