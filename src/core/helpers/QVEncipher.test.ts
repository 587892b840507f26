/*
 * Compares the cipher with Node's own AES-128-CBC in both directions, for texts from empty to
 * several blocks.
 */
import { createCipheriv } from 'node:crypto';
import { expect, test } from 'vitest';
import { QVEncipher } from './QVEncipher';

test.each(['', 'a', '十六个字节的边界', 'x'.repeat(100)])('AES of %j is the standard one', (text) => {
  const key = '0123456789abcdef';
  const cipher = createCipheriv('aes-128-cbc', key, QVEncipher.iv);
  const standard = cipher.update(text, 'utf8', 'base64') + cipher.final('base64');
  expect(QVEncipher.encryptCustomAES128CBCWithKey(text, key)).toBe(standard + key);
  expect(QVEncipher.decryptCustomAES128CBC(standard + key)).toBe(text);
  expect(QVEncipher.decryptAES128CBCFromBase64(standard, btoa(QVEncipher.iv), btoa(key))).toBe(text);
  // The key is random here, so there is no fixed result to compare with and only the round trip
  // can be checked.
  expect(QVEncipher.decryptCustomAES128CBC(QVEncipher.encryptCustomAES128CBC(text))).toBe(text);
});
