/** The pooled record of one buff or skill icon on the battle screen. */
export interface BuffShowParams {
  id: string;
  value: string | number;
  restTimeProgress: number;
  bActive: boolean;
  skillParams: readonly string[];
  restActiveProgress?: number;
}
