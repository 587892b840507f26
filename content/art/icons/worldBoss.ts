/*
 * Makes the boss ticket from the shared `ticket`, with a bolt.
 */
import { type Icons, ticket } from '../iconKit';

export const icons: Icons = { '2d/icon/item': { boss_ticket: ticket('#ff7a66', 'bolt') } };
