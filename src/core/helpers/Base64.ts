import { base64Codec } from './base64Codec';

const codec = base64Codec({ linesEndInLf: true, fourByteForms: true });

const TO_URL: Readonly<Record<string, string>> = { '+': '-', '/': '~', '=': '.' };
const FROM_URL: Readonly<Record<string, string>> = { '-': '+', '~': '/', '.': '=' };

/** Base64 of texts and bytes, with a form that is safe in addresses. */
export const Base64 = {
  ...codec,
  encodeForUrl: (text: string): string => codec.encode(text).replace(/[+/=]/g, (sign) => TO_URL[sign]),
  decodeForUrl: (text: string): string => codec.decode(text.replace(/[-~.]/g, (sign) => FROM_URL[sign])),
};
