import type { Start } from '../Commands';
import { rowOf } from '../params';

/** He has picks to spare, and room for those of an ad. */
export const treasureHuntVeteran: Start = (call) =>
  call.spend([[rowOf('explore_base_config_db', 1).energyItemId, 5]]);
