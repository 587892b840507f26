import type { Panels } from '../../src/config/Panels';
import type { ContextOf, Contexts } from '../../src/ui/view';

/**
 * What a feature's file in `samples/` exports as `…Samples`: for a panel the context to open it with, for a widget
 * how to fill it. They run once the veteran stands on the main screen. A view that needs neither needs no sample.
 */
export type Samples = {
  readonly [Name in Panels | Extract<keyof Contexts, `Panel${string}`>]?: () => ContextOf<Name>;
} & {
  readonly [name: `Custom${string}`]: (widget: any) => void;
};
