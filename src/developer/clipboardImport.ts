import { isObject } from '../core/helpers/values';
import { mgrAccount } from '../login/mgrAccount';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { mgrTip } from '../ui/feedback/mgrTip';
import { objectIn } from './objectIn';

export interface ClipboardResult {
  clipboardData?: string;
  /** What was sent along with the request. A host returns it as the text or as the parsed object. */
  userData?: unknown;
}

/** @param bRole the clipboard holds one role, not the whole account */
export function askForImport(bRole: boolean): void {
  SdkBridgeQVSDKV7.getClipboardData(JSON.stringify({ bRole }));
}

/** Others read the clipboard too: only an answer to `askForImport` counts. */
export function importClipboard({ clipboardData: text = '', userData }: ClipboardResult): void {
  const bRole = (isObject(userData) ? userData : objectIn(String(userData)))?.bRole;
  if (bRole === true) mgrAccount.debugImportRoleRecord(text);
  if (bRole !== false || mgrAccount.debugImportRecord(text)) return;
  mgrTip.showMsgTip('debugImportRecord失败,尝试debugImportRecord_onRecordJson');
  const file = objectIn(text);
  if (file) mgrAccount.debugImportRecord_onRecordJson(file);
}
