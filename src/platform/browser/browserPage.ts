/*
 * Lets the game use the page around it for alerts, text files to save and a frame counter.
 */
import type { HostPage } from '../engine/hostPage';

const STATISTICS_ID = 'statistics';

export const browserPage: HostPage = {
  alert: (text) => window.alert(text),
  offerFile(name, text) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([text], { type: 'text/plain' }));
    link.download = name;
    link.click();
    // Until it is revoked, the address keeps the blob in memory.
    URL.revokeObjectURL(link.href);
  },
  showStatistics() {
    // A second call would add another display and another timer.
    if (document.getElementById(STATISTICS_ID)) return;
    const display = document.body.appendChild(document.createElement('div'));
    display.id = STATISTICS_ID;
    display.style.cssText =
      'position: fixed; left: 0; bottom: 0; padding: 2px 6px; font: 12px monospace; color: #fff; background: #000a; pointer-events: none';
    let frames = 0;
    const count = (): void => {
      frames++;
      requestAnimationFrame(count);
    };
    count();
    // What was counted in one second is the rate itself: 60 frames show as 60 fps.
    setInterval(() => {
      display.textContent = `${frames} fps`;
      frames = 0;
    }, 1000);
  },
};
