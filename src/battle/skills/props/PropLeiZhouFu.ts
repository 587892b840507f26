import { PROP_ID } from '../../../config/Const';
import { ThrownProp } from './ThrownProp';

/** The thunder charm; its field object reads all the parameters. */
export class PropLeiZhouFu extends ThrownProp {
  protected readonly propId = PROP_ID.LeiZhouFu;
  protected readonly sound = 'thunder_incantation_talisman';
}
