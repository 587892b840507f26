/** What only a program in a page can do. Elsewhere nothing happens. */
export interface HostPage {
  alert(text: string): void;
  /** Hands the player a text as a file to keep. */
  offerFile(name: string, text: string): void;
  /** Keeps the frame rate in a corner from now on. */
  showStatistics(): void;
}

/** Filled by the browser host. */
export const hostPage: HostPage = {
  alert: () => {},
  offerFile: () => {},
  showStatistics: () => {},
};
