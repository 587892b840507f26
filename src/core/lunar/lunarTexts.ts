/**
 * Lookup texts for the Chinese calendar, each list in its traditional order, so that a position is
 * a zero-based index. Branches and animals run in parallel: index 4 gives 辰 and 龙.
 */
export const STEMS = '甲乙丙丁戊己庚辛壬癸';
export const BRANCHES = '子丑寅卯辰巳午未申酉戌亥';
export const ANIMALS = '鼠牛虎兔龙蛇马羊猴鸡狗猪';
export const MONTH_NAMES = '正 二 三 四 五 六 七 八 九 十 十一 十二'.split(' ');
/**
 * Day 1 sits at index 0, so the 15th is `DAY_NAMES[14]`, 十五; the last row brings the list to 31.
 */
export const DAY_NAMES = [
  '初一 初二 初三 初四 初五 初六 初七 初八 初九 初十',
  '十一 十二 十三 十四 十五 十六 十七 十八 十九 二十',
  '廿一 廿二 廿三 廿四 廿五 廿六 廿七 廿八 廿九 三十 卅一',
].flatMap((row) => row.split(' '));

/** The solar terms, two for each Gregorian month, with their minutes after the year's first one. */
export const TERMS: readonly (readonly [name: string, minutes: number])[] = [
  ['小寒', 0],
  ['大寒', 21208],
  ['立春', 42467],
  ['雨水', 63836],
  ['惊蛰', 85337],
  ['春分', 107014],
  ['清明', 128867],
  ['谷雨', 150921],
  ['立夏', 173149],
  ['小满', 195551],
  ['芒种', 218072],
  ['夏至', 240693],
  ['小暑', 263343],
  ['大暑', 285989],
  ['立秋', 308563],
  ['处暑', 331033],
  ['白露', 353350],
  ['秋分', 375494],
  ['寒露', 397447],
  ['霜降', 419210],
  ['立冬', 440795],
  ['小雪', 462224],
  ['大雪', 483532],
  ['冬至', 504758],
];
