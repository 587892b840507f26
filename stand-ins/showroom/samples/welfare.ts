/*
 * Opens the mail detail with the first mail that mgrEmail lists.
 */
import { mgrEmail } from '../../../src/social/mail/mgrEmail';
import type { Samples } from '../Samples';

export const welfareSamples: Samples = {
  PanelEmailDetail: () => ({ email: mgrEmail.getEmails()[0] }),
};
