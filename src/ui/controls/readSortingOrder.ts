import { GUIConfig } from './GUIConfig';

/** The sorting order in an object's user data; none while 2D sorting is off. */
export function readSortingOrder(data: unknown, control: string): number | undefined {
  if (!GUIConfig.isSupportSorting2D || !data) return undefined;
  try {
    const order = Number.parseInt(JSON.parse(String(data))?.ord, 10);
    return Number.isNaN(order) ? undefined : order;
  } catch (error) {
    console.error(`异常 ${control} readUserData:`, error);
    return undefined;
  }
}
