import { Base64 } from './Base64';

/** Names and avatar addresses travel as Base64; this mark says that it is the form safe for addresses. */
const URL_FORM = '101___';

/** The records of other players may hold anything. */
function decode(upload: unknown): string {
  if (typeof upload !== 'string') return '';
  return upload.startsWith(URL_FORM)
    ? Base64.decodeForUrl(upload.slice(URL_FORM.length))
    : Base64.decode(upload);
}

export function toUploadForm(text: string): string {
  return text && URL_FORM + Base64.encodeForUrl(text);
}

/** The name in another player's record. One that holds nothing readable gives the default name. */
export function tryParseUploadNickName(upload: string | null | undefined, userId: string, keep = 10): string {
  return decode(upload) || _genDefaultNickName(userId, keep);
}

export function _genDefaultNickName(userId: string, keep = 10): string {
  return `玩家${String(userId).slice(-keep)}`;
}

/** Only an address on the web: any other text would let a player choose what the picture loader opens. */
export function tryParseUploadAvatarUrl(upload: string | null | undefined): string {
  const url = decode(upload);
  return /^https?:\/\//.test(url) ? url : '';
}
