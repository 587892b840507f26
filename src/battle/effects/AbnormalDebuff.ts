import { BuffBase } from './BuffBase';

/** A layered elemental state: each new layer starts its full duration again. */
export class AbnormalDebuff extends BuffBase {}
