import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import type { Row } from '../../config/tables';
import { ViewManager } from '../../ui/views/ViewManager';
import { pickOne } from '../pickOne';

/** Asks a developer for a piece and its quality, and opens the maker; `closed` runs when that has closed. */
export function pickEquipmentToAdd(closed?: () => void): void {
  const qualities = Object.values(db.get_equipment_quality_db()).map(({ quality }) => quality);
  const pickQuality = ({ id: equipmentId }: Row<'equipment_db'>) =>
    pickOne('选择装备品级', qualities, (quality) =>
      ViewManager.openPanel(Panels.PanelFiringAddEquipment, { equipmentId, quality })?.onClose(closed),
    );
  pickOne('选择装备id', Object.values(db.get_equipment_db()), pickQuality, nameOf);
}

function nameOf({ name, skillId }: Row<'equipment_db'>): string {
  return (skillId && db.get_from_weapon_skill_db(skillId)?.name) || name;
}
