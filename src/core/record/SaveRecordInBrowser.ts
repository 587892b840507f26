import { hostPage } from '../../platform/engine/hostPage';

/** Offers a text as a file named after the present moment. Only a page can do it. */
export function SaveRecordInBrowser(text: string, suffix = '', bAlert = false): void {
  const now = new Date();
  const name = `${now.toLocaleDateString()}_${now.toLocaleTimeString()}${suffix && `_${suffix}`}.txt`;
  hostPage.offerFile(asFileName(name), text);
  if (bAlert) hostPage.alert('开始下载!');
}

/** Without the signs that would lead into another folder, or that a file system refuses. */
export function asFileName(name: string): string {
  return name.replace(/[/\\?%*:|"<>]/g, '-');
}
