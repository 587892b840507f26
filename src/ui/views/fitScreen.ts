import { ResolutionAdapterMode } from '../../core/GlobalBase';
import type { DesignPolicy } from '../../platform/engine/screen';

export interface ResolutionConfig {
  readonly minWidth: number;
  readonly minHeight: number;
  readonly maxWidth: number;
  readonly maxHeight: number;
  adapterMode: ResolutionAdapterMode;
  readonly edgeViewUrl: string;
}

interface Fit {
  /** The rectangle in which panels lie, in design units. */
  readonly width: number;
  readonly height: number;
  /** The whole visible screen in the same units. */
  readonly fullWidth: number;
  readonly fullHeight: number;
  readonly policy: DesignPolicy;
}

/** `ratio` is the window's width by its height. With edges, what is too long or too wide is left free on both sides. */
export function fitScreen(config: ResolutionConfig, ratio: number): Fit {
  const { minWidth, minHeight, maxWidth, maxHeight, adapterMode } = config;
  const byWidth = { width: minWidth, height: minWidth / ratio };
  const byHeight = { width: minHeight * ratio, height: minHeight };
  const filled = (area: typeof byWidth, policy: DesignPolicy): Fit => ({
    ...area,
    fullWidth: area.width,
    fullHeight: area.height,
    policy,
  });
  if (adapterMode === ResolutionAdapterMode.edge) {
    if (ratio < minWidth / maxHeight) {
      const full = { fullWidth: byWidth.width, fullHeight: byWidth.height };
      return { width: minWidth, height: maxHeight, ...full, policy: 'showAll' };
    }
    if (ratio > maxWidth / minHeight) {
      const full = { fullWidth: byHeight.width, fullHeight: byHeight.height };
      return { width: maxWidth, height: minHeight, ...full, policy: 'showAll' };
    }
  }
  return ratio <= minWidth / minHeight ? filled(byWidth, 'fixedWidth') : filled(byHeight, 'fixedHeight');
}
