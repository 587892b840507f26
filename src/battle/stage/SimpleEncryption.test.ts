/*
 * Checks that `decrypt` restores what `encrypt` made, and that both report a failure instead of
 * throwing.
 */
import { expect, test, vi } from 'vitest';
import { SimpleEncryption } from './SimpleEncryption';

test('what was scrambled reads back, whatever its letters', () => {
  const value = { 名字: '勇者😀\uffff', list: [1, null, true] };
  const text = SimpleEncryption.encrypt(value);
  expect(text).not.toContain('list');
  expect(SimpleEncryption.decrypt(text)).toEqual(value);
  expect(SimpleEncryption.decrypt(SimpleEncryption.encrypt(value, 9), 9)).toEqual(value);
});

test('what cannot be scrambled or read is told', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const cyclic: any = {};
  cyclic.self = cyclic;
  expect([SimpleEncryption.encrypt(cyclic), SimpleEncryption.decrypt('x')]).toEqual(['', null]);
  expect(error.mock.calls.map(([text]) => text)).toEqual(['加密失败:', '解密失败:']);
});
