import { line, path, shade } from '../drawing';
import { type Icons, icon, RED, WOOD } from '../iconKit';

export const icons: Icons = {
  '2d/icon/playMethod': {
    camp: icon(
      line('M0,-22 V-43', WOOD, 4) +
        path('M1,-43 L22,-37 L1,-30Z', RED) +
        path('M0,-26 L43,37 H-43Z', '#e8cf9a') +
        shade('M2,-20 L39,35 H16Z') +
        path('M0,-2 L15,37 H-15Z', '#5b3a45'),
    ),
  },
};
