/** "6.17-6.23", by the device's own zone. */
export function dateSpanText(firstMs: number, lastMs: number): string {
  return [new Date(firstMs), new Date(lastMs)]
    .map((date) => `${date.getMonth() + 1}.${date.getDate()}`)
    .join('-');
}
