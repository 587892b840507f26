import { pages } from '../../ui/view';

const RESULT = pages('lock', 'true', 'false');

/** The four marks that show what a figure's taps have brought. */
export const RESULT_CHILDREN = {
  CC_b1State: RESULT,
  CC_b2State: RESULT,
  CC_b3State: RESULT,
  CC_b4State: RESULT,
};
