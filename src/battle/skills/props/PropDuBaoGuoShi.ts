import { PROP_ID } from '../../../config/Const';
import { ThrownProp } from './ThrownProp';

/** The poison burst fruit; its field object reads all the parameters. */
export class PropDuBaoGuoShi extends ThrownProp {
  protected readonly propId = PROP_ID.DuBaoGuoShi;
  protected readonly sound = 'poisonous_and_explosive_fruit';
}
