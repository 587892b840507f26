export interface ShieldRecord {
  readonly uid: number;
  value: number;
  /** The highest is used up first; among equals the newest. */
  readonly useWeight: number;
}
