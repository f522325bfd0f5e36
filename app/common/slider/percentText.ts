/** A share from 0 to 1 the way all sliders write it. */
export function percentText(share: number): string {
  return `${Math.round(share * 100)}%`;
}
