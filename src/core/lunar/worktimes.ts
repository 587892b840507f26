/*
 * Holds, for the years 2013 to 2017, the days whose working status differs from the plain week.
 * Each year's lists of month-and-day strings become one lookup, so a date is found by its year key
 * and then its day key: `WORKTIMES.y2013.d0105` is 1.
 */
import type { ByDay } from './festivals';

/** 1 is a working day on a weekend, 2 a public holiday. */
export type WorktimeMark = 1 | 2;
/** Keyed by "y" and the year. */
export type Worktimes = Record<string, ByDay<WorktimeMark>>;

/**
 * The holidays come in several strings only to keep the lines short; they are joined again with a
 * space. An empty string would still yield one entry, under the key "d".
 */
function marks(workdays: string, ...holidays: string[]): ByDay<WorktimeMark> {
  const marked = (days: string, mark: WorktimeMark) => days.split(' ').map((day) => [`d${day}`, mark]);
  // Holidays are spread last, so a day named in both lists would end up as 2.
  return Object.fromEntries([...marked(workdays, 1), ...marked(holidays.join(' '), 2)]);
}

/**
 * A holiday that crosses New Year is split by calendar year: 1231 stands under `y2016`, while 0101
 * and 0102 stand under `y2017`.
 */
export const WORKTIMES: Readonly<Worktimes> = {
  y2013: marks(
    '0105 0106 0216 0217 0407 0427 0428 0608 0609 0922 0929 1012',
    '0101 0102 0103 0209 0210 0211 0212 0213 0214 0215 0404 0405 0406 0429 0430 0501',
    '0610 0611 0612 0919 0920 0921 1001 1002 1003 1004 1005 1006 1007',
  ),
  y2014: marks(
    '0126 0208 0504 0928 1011',
    '0101 0131 0201 0202 0203 0204 0205 0206 0405 0406 0407 0501 0502 0503',
    '0531 0601 0602 0906 0907 0908 1001 1002 1003 1004 1005 1006 1007',
  ),
  y2015: marks(
    '0104 0215 0228 0906 1010',
    '0101 0102 0103 0218 0219 0220 0221 0222 0223 0224 0404 0405 0406 0501 0502 0503',
    '0620 0621 0622 0903 0904 0905 0926 0927 1001 1002 1003 1004 1005 1006 1007',
  ),
  y2016: marks(
    '0206 0214 0612 0918 1008 1009',
    '0101 0102 0103 0207 0208 0209 0210 0211 0212 0213 0402 0403 0404 0430 0501 0502',
    '0609 0610 0611 0915 0916 0917 1001 1002 1003 1004 1005 1006 1007 1231',
  ),
  y2017: marks(
    '0122 0204 0401 0527 0930',
    '0101 0102 0127 0128 0129 0130 0131 0201 0202 0402 0403 0404 0429 0430 0501',
    '0528 0529 0530 1001 1002 1003 1004 1005 1006 1007 1008 1230 1231',
  ),
};
