/**
 * Scrambles a record into text that the server reads back. The offset is built in and known to everyone
 * who has the program: never use it for secrets.
 */
export class SimpleEncryption {
  private static DEFAULT_OFFSET = 7;

  static setDefaultOffset(offset: number): void {
    SimpleEncryption.DEFAULT_OFFSET = offset;
  }

  static getDefaultOffset(): number {
    return SimpleEncryption.DEFAULT_OFFSET;
  }

  static encrypt(value: unknown, offset = SimpleEncryption.DEFAULT_OFFSET): string {
    try {
      return shift(JSON.stringify(value), offset);
    } catch (error) {
      console.error('加密失败:', error);
      return '';
    }
  }

  static decrypt(text: string, offset = SimpleEncryption.DEFAULT_OFFSET): any {
    try {
      return JSON.parse(shift(text, -offset));
    } catch (error) {
      console.error('解密失败:', error);
      return null;
    }
  }
}

function shift(text: string, offset: number): string {
  let shifted = '';
  for (let i = 0; i < text.length; i++) shifted += String.fromCharCode(text.charCodeAt(i) + offset);
  return shifted;
}

Object.assign(globalThis, { SimpleEncryption });
