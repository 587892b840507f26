import { view } from '../view';
import { CustomComponentBase } from './CustomComponentBase';

@view('ui://base/CustomComponentInBase')
export class CustomComponentInBase extends CustomComponentBase {}
