import type { HostPage } from '../engine/hostPage';

export const browserPage: HostPage = {
  alert: (text) => window.alert(text),
  offerFile(name, text) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([text], { type: 'text/plain' }));
    link.download = name;
    link.click();
    URL.revokeObjectURL(link.href);
  },
};
