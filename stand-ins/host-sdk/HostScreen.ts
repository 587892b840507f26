/** What the host lays over the game until the player has completed or cancelled it. */
export interface Sheet {
  title: string;
  text: string;
  /** The words on the button that completes it. */
  confirm: string;
  /** A page that is only looked at cannot be cancelled. */
  bOnlyShown?: boolean;
  /** The result that tells of a cancelling, unless it is the command's own. */
  result?: string;
  /** The result that tells that it is shown. */
  shown?: string;
}

/** A button or an ad that the host draws over the game, placed in shares of the screen from its upper left corner. */
export interface Widget {
  caption: string;
  left: number;
  top: number;
  /** Its place is in pixels of the window instead. */
  bPixels?: boolean;
  /** Only takes the taps on a picture of the game's. */
  bClear?: boolean;
}

export interface HostScreen {
  ask(sheet: Sheet, answer: (bCompleted: boolean) => void): void;
  /** Null takes it away. */
  setWidget(key: string, widget: Widget | null): void;
}

/** The host's screen without a browser: the player answers every sheet at once. */
export class UnseenScreen implements HostScreen {
  bCompletes = true;
  /** Titles of the sheets so far. */
  readonly sheets: string[] = [];
  readonly widgets = new Map<string, Widget>();

  ask(sheet: Sheet, answer: (bCompleted: boolean) => void): void {
    this.sheets.push(sheet.title);
    answer(this.bCompletes || !!sheet.bOnlyShown);
  }

  setWidget(key: string, widget: Widget | null): void {
    if (widget) this.widgets.set(key, widget);
    else this.widgets.delete(key);
  }
}
