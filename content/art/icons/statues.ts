/*
 * Lists the statues under `category_quality`, such as `1_0`; categories count from 1, qualities
 * from 0.
 */
import { range } from '../../../src/config/enumerations';
import { statue } from '../figures/treasure';
import type { Icons } from '../iconKit';

export const icons: Icons = {
  '2d/icon/statue': Object.fromEntries(
    range(1, 3).flatMap((category) =>
      range(0, 4).map((quality) => [`${category}_${quality}`, statue(category, quality, 3)]),
    ),
  ),
};
