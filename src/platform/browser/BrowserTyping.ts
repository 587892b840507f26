import type { Typing, TypingDoor } from '../engine/doors';
import { fontOf } from './fonts';

/** Lays a text field of the page over the edit box, so that keyboards and Chinese input work as everywhere. */
export class BrowserTyping implements TypingDoor {
  constructor(private readonly canvas: HTMLCanvasElement) {}

  open(typing: Typing): () => void {
    const field = document.createElement(typing.multiline ? 'textarea' : 'input');
    if (field instanceof HTMLInputElement) field.type = typing.password ? 'password' : 'text';
    field.value = typing.text;
    field.placeholder = typing.placeholder;
    if (typing.maxLength >= 0) field.maxLength = typing.maxLength;
    if (typing.numeric) field.inputMode = 'numeric';
    field.autocomplete = 'off';
    this.place(field, typing);

    let open = true;
    let composing = false;
    const tell = (): void => {
      // Letters that are being put together to a Chinese sign are no text yet.
      if (!composing) typing.onChange(field.value);
    };
    const close = (): void => {
      if (!open) return;
      open = false;
      field.remove();
      typing.onEnd();
    };
    field.addEventListener('compositionstart', () => {
      composing = true;
    });
    field.addEventListener('compositionend', () => {
      composing = false;
      tell();
    });
    field.addEventListener('input', tell);
    field.addEventListener('blur', close);
    field.addEventListener('keydown', (event) => {
      event.stopPropagation();
      const { key, isComposing } = event as KeyboardEvent;
      if (isComposing) return;
      if (key === 'Escape') field.blur();
      if (key !== 'Enter' || typing.multiline) return;
      typing.onReturn();
      field.blur();
    });
    document.body.append(field);
    // The touch that opened it must end first, or the page takes the focus back.
    setTimeout(() => open && field.focus(), 0);
    return close;
  }

  private place(field: HTMLElement, { box, fontSize }: Typing): void {
    const area = this.canvas.getBoundingClientRect();
    const ratio = area.width / this.canvas.width;
    Object.assign(field.style, {
      position: 'fixed',
      left: `${area.left + box.x * ratio}px`,
      top: `${area.bottom - (box.y + box.height) * ratio}px`,
      width: `${box.width * ratio}px`,
      height: `${box.height * ratio}px`,
      font: fontOf({ family: '', size: fontSize * ratio, bold: false, italic: false }),
      boxSizing: 'border-box',
      padding: '0 6px',
      margin: '0',
      border: '0',
      borderRadius: '6px',
      background: '#fffef6',
      color: '#2a2320',
      outline: '2px solid #e8a33d',
      resize: 'none',
      zIndex: '10',
    });
  }
}
