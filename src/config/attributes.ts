import { floorExact } from '../core/helpers/rounding';
import { ATTRIBUTE } from './Const';
import { db } from './db';

/** How attributes are shown. An attribute without a row gives the empty result. */
export function game_getAttributeName(attributeId: string): string | null {
  return db.get_from_role_attribute_db(attributeId)?.name ?? null;
}

export function game_getAttributeValueDesc(attributeId: string, value: number): string {
  const row = db.get_from_role_attribute_db(attributeId);
  if (!row) return '';
  return row.bPercent ? flooredPercentText(value) : String(Math.floor(value));
}

/** Whole per cent, rounded down. */
export function flooredPercentText(ratio: number): string {
  return `${floorExact(100 * ratio)}%`;
}

/** Name and signed value, in the colour when one is given. */
export function game_getAttributeValueDescC(attributeId: string, value: number, colour?: string): string {
  const row = db.get_from_role_attribute_db(attributeId);
  if (!row) return '';
  const amount = row.bPercent ? `${(100 * value).toFixed(1)}%` : String(Math.floor(value));
  const signed = (value >= 0 ? '+' : '') + amount;
  return row.name + (colour ? `[color=${colour}]${signed}[/color]` : signed);
}

/** Rounded to two decimals, of which the second is dropped: 12.36 gives "12.3", and 9.996 gives "10.0". */
export function oneDecimalText(value: number): string {
  return value.toFixed(2).slice(0, -1);
}

export function percentText(ratio: number): string {
  return `${oneDecimalText(100 * ratio)}%`;
}

/** How the entries of equipment are written: "12.3%", or a whole number. */
export function entryValueText(attributeId: string, value: number): string {
  const row = db.get_from_role_attribute_db(attributeId);
  if (!row) return '';
  return row.bPercent ? percentText(value) : String(Math.floor(value));
}

const PLACEHOLDER = /\[(\d+)([_pf]*)(?:\[(\d+)\])?\]?/;

/** Fills "[1]", "[1_f[2]]" (two decimals) and "[1_p[1]]" (a percentage with one) with the parameters. */
export function convertDesc(text: string, params: readonly number[]): string {
  for (let found = PLACEHOLDER.exec(text); found; found = PLACEHOLDER.exec(text)) {
    const [place, number, form = '', decimals = '0'] = found;
    const value = params[Number(number) - 1] ?? 0;
    const filled = form.includes('_p')
      ? `${(100 * value).toFixed(Number(decimals))}%`
      : form.includes('_f')
        ? value.toFixed(Number(decimals))
        : String(value);
    text = text.replace(place, () => filled);
  }
  return text;
}

export function calcAvoidance(rating: number, base: number): number {
  return rating / (rating + Math.max(base, 1));
}

const ELEMENT_ATTRIBUTES: ReadonlySet<string> = new Set([
  ATTRIBUTE.FIRE_DAMAGE_INCREASE,
  ATTRIBUTE.ICE_DAMAGE_INCREASE,
  ATTRIBUTE.ELECTRIC_DAMAGE_INCREASE,
  ATTRIBUTE.POISON_DAMAGE_INCREASE,
]);

export function isElementAttibute(attribute: string): boolean {
  return ELEMENT_ATTRIBUTES.has(attribute);
}
