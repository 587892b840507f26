import { base64Codec } from './base64Codec';

/** For the long texts of exported records, whose characters are bytes. */
export const Base64RecordOutput = {
  ...base64Codec({ linesEndInLf: false, fourByteForms: false }),
  /** The platform's own Base64 is never used. */
  nativeBase64: false,
};
