/*
 * Compares the text helpers with literal results: patterns, short numbers, durations and dates,
 * Base64, uploaded names and the developer menu's output. Most checks are plain calls without
 * shared state, so the expected strings serve as the description of each format. The last test
 * replaces `hostPage.offerFile` to catch a file name and does not put the former function back.
 */
import { expect, test } from 'vitest';
import { hostPage } from '../../platform/engine/hostPage';
import { SaveRecordInBrowser } from '../record/SaveRecordInBrowser';
import { Base64 } from './Base64';
import { Base64RecordOutput } from './Base64RecordOutput';
import { GetCallStackString } from './callStack';
import { format, formatTemplateString, getStrByteLen, prefixInteger } from './format';
import {
  formatNumber2Chinese,
  formatNumberWithFixedDecimals,
  formatNumToStr,
  formatSigal2Chinese,
  formatSigal2Number,
  getAAU,
  numToFixedRound,
} from './numbers';
import {
  calcTimeInDayHourMinute,
  formatDate,
  formatFullTime,
  formatHour2ShiChen,
  formatTime,
  hour2Str,
} from './timeTexts';
import { tryParseUploadAvatarUrl, tryParseUploadNickName } from './uploadTexts';

// The expected text comes first, then the pattern and its values. Too few values give null, and so
// does a pattern that is not a string. Halves go away from zero (2.5 gives 3, -0.25 gives -0.3),
// and `%d` writes 1e21 in full digits where `String` would use an exponent.
test.each<[text: string | null, ...args: unknown[]]>([
  ['05', '%02d', 5],
  ['-3', '%02d', -3],
  ['-0042', '%05d', -42],
  ['  -42', '%5d', -42],
  ['7    ', '%-05d', 7],
  ['进度50%', '%s%d%%', '进度', 50],
  ['003.2', '%05.1f', 3.16],
  ['-0.3', '%.1f', -0.25],
  ['3', '%.0f', 2.5],
  ['1.500000', '%f', 1.5],
  ['ab    |', '%-6s|', 'ab'],
  ['000ab', '%05s', 'ab'],
  ['ab', '%.2s', 'abcdef'],
  ['ff FF -ff', '%x %X %x', 255, 255, -255],
  ['+7  7 101 A', '%+d % d %b %c', 7, 7, 5, 65],
  ['NaN 12 12', '%d %d %d', 'abc', 12.7, '12.7'],
  ['0 1000000000000000000000', '%d %d', 0.0000005, 1e21],
  [null, '%s%s', 'one'],
  ['%.12f 100%', '%.12f 100%', 1, 2],
  [null, 5],
])('format gives %j', (text, ...args) => {
  expect(format(...args)).toBe(text);
});

test('templates, widths and fills', () => {
  // Places count from 1: `p` shows its value as a percentage and `m` shows it as it is. A place
  // without a value stays in the text, as the next check shows.
  expect(formatTemplateString('造成{p1}伤害，持续{m2}秒', [0.5, 3])).toBe('造成50%伤害，持续3秒');
  expect(formatTemplateString('{p1}{m2}{m0}', [0.5])).toBe('50%{m2}{m0}');
  expect(getStrByteLen('a中')).toBe(3);
  // A longer number loses its leading digits.
  expect([prefixInteger(7, 3), prefixInteger(12345, 3)]).toEqual(['007', '345']);
});

test('short numbers', () => {
  // The decimals are chosen before rounding: 99999 is reduced to 9.9999, gets two decimals and so
  // becomes 10.00.
  const cases = [12.7, 9999, 12345, 123456, 1234567, 99999, 1e8, -50000, null];
  expect(cases.map(formatSigal2Chinese)).toEqual([
    '12',
    '9999',
    '1.23万',
    '12.3万',
    '123万',
    '10.00万',
    '1.00亿',
    '-50000',
    '0',
  ]);
  // The table holds 28 characters, so level 29 starts again at the first and appends the last.
  expect([28, 29, 30].map(getAAU)).toEqual(['数', '万数', '亿数']);
  expect(formatNumber2Chinese(123456789, 1)).toBe('1亿2345万');
  // An empty group in the middle is written as 0, and groups are not padded to four digits.
  expect(formatNumber2Chinese(100000001, 2)).toBe('1亿0万1');
  expect(formatNumber2Chinese(-123456789, 0)).toBe('-1亿');
  expect(formatNumber2Chinese(0, 1)).toBe('0');
  // 1.999999 is no whole number, so it keeps its decimal after rounding, unlike 2000.
  expect([1500, 2000, 1999999, 5e9].map((n) => formatSigal2Number(n))).toEqual(['1.5k', '2k', '2.0m', '5km']);
  expect([1999, 12.34].map(formatNumToStr)).toEqual(['1.99k', '12.3']);
  expect([2, 2.5, 10].map((n) => formatNumberWithFixedDecimals(n, n === 10 ? 0 : 2))).toEqual([
    '2',
    '2.5',
    '10',
  ]);
  expect([2.5, -2.5].map((n) => numToFixedRound(n))).toEqual([3, -2]);
});

test('durations and dates', () => {
  expect(formatTime(3725, '%H:%M:%S')).toBe('01:02:05');
  // Hours run past 24 when no day is asked for. `%M` is padded and `%m` is not, and only the first
  // `%M` is replaced.
  expect(formatTime(90000, '%h时%m分 %M %M')).toBe('25时0分 00 %M');
  // Months count from 0, so 2 is March. The date is built in local time, which keeps the expected
  // hours the same in any time zone.
  const moment = new Date(2024, 2, 7, 9, 5, 2).getTime();
  expect(formatFullTime(moment, '%m/%d(%H:%TM)')).toBe('3/7(09:05)');
  expect(formatFullTime(moment, '%y/%m/%d %H:%TM:%S')).toBe('2024/3/7 09:05:02');
  expect(formatDate(new Date(moment), 'yyyy-MM-dd hh:mm:ss')).toBe('2024-03-07 09:05:02');
  expect(formatDate(new Date(moment), 'yy/M/d q')).toBe('24/3/7 1');
  // Only the two largest units are shown: 90061 seconds also hold 1 minute and 1 second.
  expect([90061, 3661, 61].map(calcTimeInDayHourMinute)).toEqual(['1天1小时', '1小时1分', '1分1秒']);
  // 子时 starts at 23 and runs past midnight, so 0.75 lies 1.75 hours into it.
  expect([23, 0.75, 13.2].map(formatHour2ShiChen)).toEqual(['子时一刻', '子时四刻', '未时一刻']);
  expect(hour2Str(9.25)).toBe('09:15');
});

test('Base64 texts', () => {
  const text = '玩家😀\r\nab';
  expect(Base64.encodeForUrl('a')).toBe('YQ..');
  // In standard Base64 this text contains both `+` and `/`, the characters a URL form has to
  // replace.
  expect(Base64.decodeForUrl(Base64.encodeForUrl('>>>???'))).toBe('>>>???');
  // This codec turns a CRLF into a single LF, while the record codec on the next line keeps it.
  expect(Base64.decode(Base64.encode(text))).toBe('玩家😀\nab');
  expect(Base64RecordOutput.decode(Base64RecordOutput.encode(text))).toBe(text);
  // A standard encoder writes the character in four bytes.
  expect(Base64.decode(btoa(String.fromCharCode(...new TextEncoder().encode('a😀'))))).toBe('a😀');
  expect(Base64.decode(' Y\nQ == ')).toBe('a');
  expect(Base64.encodeArrayBuffer([1, 2])).toBe('AQI=');
  expect([...new Uint8Array(Base64.decodeArrayBuffer('AQI='))]).toEqual([1, 2]);
  expect([...Base64.decodeToUnit8Array('AQI=')]).toEqual([1, 2]);
  // The length is that of the full group of three bytes, though the padding marks only two as
  // data.
  expect(Base64.decodeToArrayBuffer('AQI=').byteLength).toBe(3);
  // The second argument is the bytes per number, low byte first: 1 and 2 give 0x201.
  expect([...Base64.decodeToUnit32Array(Base64.encode('\x01\x02\x03\x04'), 2)]).toEqual([0x201, 0x403]);
  // At 300,000 characters, passing each one as an argument of a single call could exceed the
  // engine's limit.
  const long = 'record'.repeat(50000);
  expect(Base64RecordOutput.decode(Base64RecordOutput.encode(long))).toBe(long);
});

test('names and avatars of other players', () => {
  expect(tryParseUploadNickName(`101___${Base64.encodeForUrl('小明')}`, '1')).toBe('小明');
  expect(tryParseUploadNickName(Base64.encode('小明'), '1')).toBe('小明');
  // The substitute name ends in the last ten characters of the id.
  expect(tryParseUploadNickName('', '1234567890123')).toBe('玩家4567890123');
  expect(tryParseUploadNickName('!!!', '12')).toBe('玩家12');
  expect(tryParseUploadNickName(7 as never, '12')).toBe('玩家12');
  const avatars = ['https://host/a.png', 'data:image/svg+xml,x', 'ui://base/x', 'cfg/db', ''];
  const shown = avatars.map((url) => tryParseUploadAvatarUrl(Base64.encode(url)));
  expect(shown).toEqual(['https://host/a.png', '', '', '', '']);
});

test('logs and files of the developer menu', () => {
  expect(GetCallStackString(1)).toBe('GetCallStackString');
  expect(GetCallStackString(8).split(' <- ').length).toBeGreaterThan(2);
  const names: string[] = [];
  // Catches the name in place of offering a file.
  hostPage.offerFile = (name) => names.push(name);
  SaveRecordInBrowser('text', 'a/b:c');
  expect(names[0]).toMatch(/^[^/\\?%*:|"<>]+_a-b-c\.txt$/);
});
