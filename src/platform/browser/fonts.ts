import type { TextFace } from '../engine/doors';

/** Chinese faces that systems bring along; the last names stand for whatever there is. */
const FAMILIES = '"PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", "Source Han Sans SC", sans-serif';

/** The font as a canvas and a style sheet write it. */
export function fontOf({ family, size, bold, italic }: TextFace): string {
  const own = family && family !== 'sans-serif' ? `"${family.replace(/["\\]/g, '')}", ` : '';
  return `${italic ? 'italic ' : ''}${bold ? 'bold ' : ''}${size}px ${own}${FAMILIES}`;
}
