/*
 * Shows the host's sheets and floating widgets as DOM elements, and turns a click on a sheet's
 * button into the answer that its asker waits for. Sheets are built afresh for each question and
 * remove themselves; widgets stay in a layer of their own, kept by key, until they are replaced or
 * cleared. A click on a widget opens a sheet through the same `ask`, but its answer goes nowhere.
 */
import type { HostScreen, Sheet, Widget } from './HostScreen';

/** Light and plain, so that nobody takes it for a screen of the game. */
const STYLE = `
.host-shade { position: fixed; inset: 0; display: grid; place-items: end center; background: #0008; z-index: 2 }
.host-sheet { box-sizing: border-box; width: min(100%, 75vh); padding: 20px 24px 28px; border-radius: 18px 18px 0 0;
  background: #f6f6f8; color: #222; text-align: center; font-size: 16px }
.host-sheet h1 { margin: 0; font-size: 20px }
.host-sheet p { margin: 8px 0 20px; color: #666 }
.host-sheet button { width: 42%; margin: 0 2%; padding: 10px 0; border: 0; border-radius: 10px; font: inherit;
  background: #e2e2e8; color: #222; cursor: pointer }
.host-sheet button:last-child { background: #2f7de1; color: #fff }
.host-widgets { position: fixed; inset: 0; width: min(100%, 75vh); margin: 0 auto; pointer-events: none;
  container-type: size }
.host-widgets button { position: absolute; width: min(11cqw, 6.2cqh); aspect-ratio: 1; padding: 0; border: 0;
  border-radius: 22%; background: #f6f6f8e6; color: #444; font: min(2.9cqw, 1.6cqh)/1.2 sans-serif;
  white-space: pre; pointer-events: auto; cursor: pointer }
.host-widgets button.clear { opacity: 0 }`;

function add<Tag extends keyof HTMLElementTagNameMap>(
  parent: HTMLElement,
  tag: Tag,
  fields: Partial<HTMLElementTagNameMap[Tag]>,
): HTMLElementTagNameMap[Tag] {
  // Assigns DOM properties, not attributes: hence `className` and `textContent`, and text that is
  // not parsed as HTML.
  return parent.appendChild(Object.assign(document.createElement(tag), fields));
}

/** The host's sheets and widgets as elements over the game's canvas. */
export class PageScreen implements HostScreen {
  private readonly widgets = new Map<string, HTMLElement>();
  /**
   * Made as the object is constructed, so `document.body` must exist by then. The layer lets
   * clicks through to the game; only its buttons take them.
   */
  private readonly widgetLayer = add(document.body, 'div', { className: 'host-widgets' });

  constructor() {
    add(document.head, 'style', { textContent: STYLE });
  }

  ask({ title, text, confirm, bOnlyShown }: Sheet, answer: (bCompleted: boolean) => void): void {
    const shade = add(document.body, 'div', { className: 'host-shade' });
    const sheet = add(shade, 'div', { className: 'host-sheet', role: 'dialog' });
    add(sheet, 'h1', { textContent: title });
    add(sheet, 'p', { textContent: text });
    const choice = (textContent: string, bCompleted: boolean) =>
      add(sheet, 'button', {
        textContent,
        onclick() {
          // The sheet goes before the answer is given, so that whatever the answer sets off does
          // not find it still lying over the game.
          shade.remove();
          answer(bCompleted);
        },
      });
    // Cancel comes first because the style colours the last button as the main one. A sheet that
    // is only shown has no cancel, so it can only end with true.
    if (!bOnlyShown) choice('取消', false);
    choice(confirm, true);
  }

  setWidget(key: string, widget: Widget | null): void {
    // The old element goes first, so a key never has two buttons; null just removes it, and an
    // unknown key does no harm.
    this.widgets.get(key)?.remove();
    this.widgets.delete(key);
    if (!widget) return;
    const { caption, left, top, bPixels, bClear } = widget;
    // The caption breaks after its second character, so that 添加桌面 stands in two lines of two. A
    // clear widget is invisible but still takes clicks.
    const element = add(this.widgetLayer, 'button', {
      textContent: caption.replace(/^../, '$&\n'),
      className: bClear ? 'clear' : '',
      onclick: () =>
        this.ask(
          { title: caption, text: '这里是渠道自己的页面。', confirm: '返回游戏', bOnlyShown: true },
          () => {},
        ),
    });
    // Pixel values count device pixels: 300 at a ratio of 2 becomes 150px. Other values are
    // fractions of the layer, so 0.25 becomes 25%.
    const length = (value: number) => (bPixels ? `${value / devicePixelRatio}px` : `${value * 100}%`);
    Object.assign(element.style, { left: length(left), top: length(top) });
    this.widgets.set(key, element);
  }
}
